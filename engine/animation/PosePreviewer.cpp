/*
 * Shows one moment of a clip through the animator on the same object, on start and whenever the
 * time is set.
 */
#include "engine/animation/PosePreviewer.h"

#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(PosePreviewer);

void PosePreviewer::SetNormalizedTime(float time) {
    _normalizedTime = time;
    ApplyPose();
}

void PosePreviewer::ApplyPose() {
    auto* const animator = GetObject().Get<Animator>();
    // The share becomes seconds: 0.25 of a clip of 4 seconds shows second 1.
    if (animator && _poseClip) animator->ShowPose(_poseClip, _normalizedTime * _poseClip->Length);
}

}  // namespace Engine
