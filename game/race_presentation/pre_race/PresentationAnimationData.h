#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/SplinePlayer.h"
#include "engine/render/MeshRenderer.h"

namespace Orvane::Race {

/// One circuit's small model, with the camera that flies over it.
class PresentationAnimationData : public Engine::Component {
public:
    Engine::Ref<Engine::Animator> CameraAnimator;
    Engine::Ref<Engine::SplinePlayer> SplinePlayer;  // moves a light along the racing line
    Engine::Ref<Engine::MeshRenderer> PilotLineRenderer;
    Engine::Ref<Engine::MeshRenderer> StripesRenderer;

private:
    BOOST_DESCRIBE_CLASS(PresentationAnimationData, (Component),
                         (CameraAnimator, SplinePlayer, PilotLineRenderer, StripesRenderer), (), ())
};

}  // namespace Orvane::Race
