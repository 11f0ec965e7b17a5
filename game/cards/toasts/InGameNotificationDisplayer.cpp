#include "game/cards/toasts/InGameNotificationDisplayer.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"

namespace Orvane::IGNotification {

REGISTER_COMPONENT(InGameNotificationDisplayer);

Engine::Task<> InGameNotificationDisplayer::Show(std::shared_ptr<InGameNotification> notification) {
    _duration = _seconds = notification->DisplayDuration;
    DisplayInfo();
    const float beside = _rectTransform->Size().X;
    co_await Slide(beside, 0, Engine::Ease::OutCubic);
    while (IsAlive() && RemainingSeconds() > 0)
        co_await Engine::NextFrame();
    co_await Slide(0, beside, Engine::Ease::InCubic);
}

Engine::Task<> InGameNotificationDisplayer::Slide(float from, float to, Engine::Ease ease) {
    if (!IsAlive() || !_rectTransform) return {};
    Engine::Object& object = _rectTransform->GetObject();
    object.SetLocalPosition({from, object.LocalPosition().Y, 0});
    return Engine::Tweens::MoveToX(object, to, 0.5f, {.Ease = ease}).Done();
}

void InGameNotificationDisplayer::OnFrame() {
    _seconds -= Engine::Time::FrameTime();
    const float remaining = std::max(RemainingSeconds(), 0.0f);
    // One that was prolonged has more left than it began with.
    _duration = std::max(_duration, remaining);
    if (_progressImage) _progressImage->Fill = _duration > 0 ? 1 - remaining / _duration : 1;
    _sinceInfo += Engine::Time::UnscaledFrameTime();
    if (_sinceInfo < 1) return;
    _sinceInfo = 0;
    DisplayInfo();
}

}  // namespace Orvane::IGNotification
