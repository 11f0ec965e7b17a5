/*
 * Shows or hides an object by an animator's trigger, or by activating and deactivating it where
 * there is no animator. Begin records the new state at once; ChangeAsync does so only when the
 * animation has had its time.
 */
#include "game/ui/toggles/UIVisibilityToggle.h"

#include <cmath>

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/ui/Keys.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(UIVisibilityToggle);

}  // namespace

void UIVisibilityToggle::Begin(bool isVisible) {
    Move(isVisible);
    _isVisible = isVisible;
}

void UIVisibilityToggle::Move(bool isVisible) {
    if (_animator) {
        _animator->SetTrigger(isVisible ? Keys::ANIM_SHOW_TRIGGER : Keys::ANIM_HIDE_TRIGGER);
    } else {
        GetObject().SetActive(isVisible);
    }
}

Engine::Task<> UIVisibilityToggle::ChangeAsync(bool isVisible) {
    Move(isVisible);
    if (_animator) {
        // By then the animator has had its turn, whenever in a frame the call came.
        co_await Engine::NextFrame();
        co_await Engine::EndOfFrame();
        // The component may be destroyed during a wait, and its members are used below.
        if (!IsAlive()) co_return;
        const auto length = static_cast<std::int64_t>(GetCurrentAnimationLength() * 1000);
        co_await Engine::Delay(std::chrono::milliseconds(length));
        if (!IsAlive()) co_return;
    }
    _isVisible = isVisible;
}

float UIVisibilityToggle::GetCurrentAnimationLength() const {
    if (!_animator) return 0;
    const Engine::AnimatorStateInfo state = _animator->CurrentState();
    // A Length of 1 at a Speed of -2 gives 0.5; a Speed of 0 would divide by zero and counts as no
    // wait.
    return state.Speed == 0 ? 0 : state.Length / std::abs(state.Speed);
}

}  // namespace Orvane
