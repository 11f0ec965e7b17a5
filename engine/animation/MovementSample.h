#pragma once

#include "engine/animation/Ease.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class SampleMovement { Slide, Scale, Turn, Spin, Fade, Punch, Shake, Steps };
BOOST_DESCRIBE_ENUM(SampleMovement, Slide, Scale, Turn, Spin, Fade, Punch, Shake, Steps)

/// Shows one kind of movement again and again, for the gallery.
class MovementSample final : public Component {
public:
    SampleMovement Movement = SampleMovement::Slide;
    Engine::Ease Ease = Engine::Ease::OutQuad;
    float Seconds = 1;
    float Way = 0;  // of a slide, to the right

    void OnStarted() override;

private:
    void ShowAgain();

    BOOST_DESCRIBE_CLASS(MovementSample, (Component), (Movement, Ease, Seconds, Way), (), ())
};

}  // namespace Engine
