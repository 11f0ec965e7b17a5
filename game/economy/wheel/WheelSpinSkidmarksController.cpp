/*
 * Darkens the tyre's circle over time or sets it at once, both through one alpha. Either way a
 * running fade is stopped first, or it would write over the new value.
 */
#include "game/economy/wheel/WheelSpinSkidmarksController.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinSkidmarksController);

void WheelSpinSkidmarksController::SkidmarksAnimation() {
    _skidTween.Stop();
    // Starts from the present alpha, so a second call goes on without a jump.
    _skidTween = Engine::Tweens::Change(*this, _alpha, 1.0f, _fadeDuration,
                                        [this](float alpha) { Show(alpha); },
                                        {.Ease = Engine::Ease::InOutSine});
}

void WheelSpinSkidmarksController::SetAlpha(float alpha) {
    _skidTween.Stop();
    Show(alpha);
}

void WheelSpinSkidmarksController::Show(float alpha) {
    _alpha = alpha;
    Engine::PropertyValues look;
    look.Set("_BaseColor", Engine::Color{1, 1, 1, alpha});
    _skidmarks->SetOverrides(look);
    // At 0 the object is switched off rather than drawn unseen.
    _skidmarks->GetObject().SetActive(alpha > 0);
}

}  // namespace Orvane::WheelSpin
