/*
 * Writes the state of a bound timer into a label. Binding keeps the label's text as a template and
 * subscribes to the timer; each update then fills the template with the current value. The timer's
 * stop removes the subscriptions and leaves the last text standing.
 */
#include "game/core/timer/TimerWatcherText.h"

#include "engine/base/Log.h"
#include "engine/base/NumberText.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Orvane::Timer {
namespace {

REGISTER_COMPONENT(TimerWatcherText);

std::string Value(const Timer& timer, DisplayType type) {
    const Engine::Culture culture = Engine::Device::Current().Culture();
    switch (type) {
        case DisplayType::RemainingTime_S:
            return Engine::FixedText(timer.RemainingTime(), 0, culture);
        case DisplayType::RemainingTime_MS:
            return Engine::FixedText(timer.RemainingTime(), 2, culture);
        case DisplayType::Progress:
            return Engine::FixedText(timer.Progress() * 100, 2, culture) + "%";
    }
    return "";
}

}  // namespace

void TimerWatcherText::OnStarted() {
    // An object whose timer was bound before the start stays visible.
    if (DisableAtStart && !_timer) GetObject().SetActive(false);
}

void TimerWatcherText::BindToTimer(Engine::Share<Timer> timer) {
    // Taken only once, because after the first refresh the label holds a filled-in text without
    // its placeholder.
    if (!_template && _text) _template = _text->Text;
    GetObject().SetActive(true);
    if (_timer) {
        Engine::Log::Warning("TimerWatcher is already bound to a timer. Unbinding first.");
        UnbindFromTimer();
    }
    _timer = std::move(timer);
    _timer->OnTimerUpdate.Add(*this, &TimerWatcherText::Refresh);
    _timer->OnTimerStop.Add(*this, &TimerWatcherText::UnbindFromTimer);
    // Shows the value at once instead of waiting for the timer's next update.
    Refresh();
}

void TimerWatcherText::UnbindFromTimer() {
    if (!_timer) return Engine::Log::Warning("TimerWatcher is not bound to any timer.");
    _timer->OnTimerUpdate.Remove(*this, &TimerWatcherText::Refresh);
    _timer->OnTimerStop.Remove(*this, &TimerWatcherText::UnbindFromTimer);
    _timer = nullptr;
}

void TimerWatcherText::Refresh() {
    if (!_text) return Engine::Log::Warning("TimerWatcher has no text label assigned.");
    constexpr std::string_view Placeholder = "{0}";
    const std::string value = Value(*_timer, _displayType);
    std::string text = _template.value_or("");
    // The search goes on behind the inserted value, so that is never searched itself. With the
    // value 12, "{0} of {0}" becomes "12 of 12".
    for (std::size_t at = text.find(Placeholder); at != std::string::npos;
         at = text.find(Placeholder, at + value.size()))
        text.replace(at, Placeholder.size(), value);
    _text->SetText(std::move(text));
}

}  // namespace Orvane::Timer
