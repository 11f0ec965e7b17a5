#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// On a camera: its picture ends where a panel at the bottom of the screen begins, whatever the
/// screen's shape.
class PictureAbovePanel : public Component {
public:
    float PanelHeight = 0;  // canvas units

    void OnFrame() override;

private:
    BOOST_DESCRIBE_CLASS(PictureAbovePanel, (Component), (PanelHeight), (), ())
};

}  // namespace Engine
