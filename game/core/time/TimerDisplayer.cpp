/*
 * Turns a target instant into a countdown label: a looping timer calls back about every tenth of a
 * second of game time, and each call works out the time left anew from the local clock, so late
 * cycles add up to no error.
 */
#include "game/core/time/TimerDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"

namespace Orvane {

using Engine::TimeSpan;

namespace {

REGISTER_COMPONENT(TimerDisplayer);

constexpr float RefreshTime = 0.1f;  // seconds
constexpr int WithoutEnd = -1;

std::string Shown(TimeSpan remaining) {
    const std::string clock = fmt::format("{:02}:{:02}:{:02}", remaining.Hours(),
                                          remaining.Minutes(), remaining.Seconds());
    return remaining.Days() >= 1 ? fmt::format("{}d {}", remaining.Days(), clock) : clock;
}

}  // namespace

void TimerDisplayer::OnStarted() {
    if (_targetTime && !_loopingTimer) InitTimer(*_targetTime);
}

void TimerDisplayer::InitTimer(const Engine::DateTime& target) {
    // A running timer is held by the manager, so replacing the pointer alone would leave the old
    // one refreshing too.
    StopTimer();
    _targetTime = target;
    _loopingTimer = Engine::MakeShare<Timer::LoopingTimer>(*this, RefreshTime, WithoutEnd);
    _loopingTimer->OnCycleCompleted.Add(*this, &TimerDisplayer::Refresh);
    _loopingTimer->Start();
}

void TimerDisplayer::StopTimer() {
    if (_loopingTimer) _loopingTimer->Stop(false);
}

void TimerDisplayer::Refresh() {
    const TimeSpan remaining = *_targetTime - Engine::DateTime::LocalNow();
    const bool isOver = remaining <= TimeSpan();
    // The last refresh shows 00:00:00 rather than a negative time.
    if (isOver) StopTimer();
    _timerText->SetText(Shown(isOver ? TimeSpan() : remaining));
}

}  // namespace Orvane
