#pragma once

#include "engine/ui/Layout.h"

namespace Engine {

/// Makes its rectangle as large as its content. Files write it as a size of "fit".
class ContentFitter final : public Component {
public:
    bool Width = false;
    bool Height = false;

    bool Fits(Axis axis) const { return axis == Axis::X ? Width : Height; }
    void OnEnabled() override;

private:
    BOOST_DESCRIBE_CLASS(ContentFitter, (Component), (Width, Height), (), ())
};

}  // namespace Engine
