#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// On a picture that a camera takes of a stage of its own: the stage is there, lit and drawn only
/// while the picture is seen.
class PictureStage final : public Engine::Component {
public:
    void OnFrame() override;
    void OnDisabled() override;

private:
    bool IsSeen() const;

    Engine::Ref<Engine::Object> _stage;

    BOOST_DESCRIBE_CLASS(PictureStage, (Component), (), (), (_stage))
};

}  // namespace Orvane
