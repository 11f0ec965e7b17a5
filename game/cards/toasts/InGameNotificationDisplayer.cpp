/*
 * Show sets the time, slides the notice in, waits until RemainingSeconds runs out and slides it
 * out again. Meanwhile OnFrame counts down, fills the progress image and refreshes the text. A
 * derived class can count by another clock through RemainingSeconds, which both of them ask.
 */
#include "game/cards/toasts/InGameNotificationDisplayer.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/input/Screen.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"

namespace Orvane::IGNotification {

REGISTER_COMPONENT(InGameNotificationDisplayer);

Engine::Task<> InGameNotificationDisplayer::Show(std::shared_ptr<InGameNotification> notification) {
    _duration = _seconds = notification->DisplayDuration;
    if (_progressImage) _progressImage->Fill = 0;
    DisplayInfo();
    co_await Slide(WayOffScreen(), 0, Engine::Ease::OutCubic);
    while (IsAlive() && RemainingSeconds() > 0)
        co_await Engine::NextFrame();
    // Its page may have lain beside the screen when it came.
    if (IsAlive()) co_await Slide(0, WayOffScreen(), Engine::Ease::InCubic);
}

float InGameNotificationDisplayer::WayOffScreen() const {
    const float unit = Engine::Canvas::PixelsPerUnit();
    const float screen = Engine::Screen::Size().X / unit;
    const float middle = Engine::Canvas::ToScreen(*_rectTransform, {}).X / unit;
    const float half = _rectTransform->Size().X / 2;
    // On a screen 1000 units wide, a notice 200 wide with its middle at 200 moves by -300, and at
    // 800 by 300: either way it ends just past the edge.
    return middle < screen / 2 ? -middle - half : screen - middle + half;
}

Engine::Task<> InGameNotificationDisplayer::Slide(float from, float to, Engine::Ease ease) {
    if (!IsAlive() || !_rectTransform) return {};
    Engine::Object& object = _rectTransform->GetObject();
    object.SetLocalPosition({from, object.LocalPosition().Y, 0});
    return Engine::Tweens::MoveToX(object, to, 0.5f, {.Ease = ease}).Done();
}

void InGameNotificationDisplayer::OnFrame() {
    // Sliding in doesn't hold the count, so that half second is part of the display time.
    _seconds -= Engine::Time::FrameTime();
    const float remaining = std::max(RemainingSeconds(), 0.0f);
    // One that was prolonged has more left than it began with.
    _duration = std::max(_duration, remaining);
    // With 1 of 4 seconds left the fill is 0.75. If the time left grows to 30, so does _duration,
    // and the fill starts again from 0.
    if (_progressImage) _progressImage->Fill = _duration > 0 ? 1 - remaining / _duration : 1;
    // Unscaled, so the text is refreshed even while game time stands still.
    _sinceInfo += Engine::Time::UnscaledFrameTime();
    if (_sinceInfo < 1) return;
    _sinceInfo = 0;
    DisplayInfo();
}

}  // namespace Orvane::IGNotification
