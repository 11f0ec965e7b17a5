#pragma once

#include "engine/animation/Animator.h"

namespace Engine {

/// Holds the figure of its object in one moment of a clip: for pictures of it, and to find that
/// moment.
class PosePreviewer final : public Component {
public:
    void SetNormalizedTime(float time);

    void OnStarted() override { ApplyPose(); }

private:
    void ApplyPose();

    Share<AnimationClip> _poseClip;
    float _normalizedTime = 0;  // from 0 to 1

    BOOST_DESCRIBE_CLASS(PosePreviewer, (Component), (SetNormalizedTime), (),
                         (_poseClip, _normalizedTime))
};

}  // namespace Engine
