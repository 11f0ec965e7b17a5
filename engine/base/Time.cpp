/*
 * Moves the game's clocks, which share one static state. Game time grows by the scaled frame time,
 * real time and the calendar by the measured time. Physics time follows game time in fixed steps:
 * after Advance, BeginPhysicsStep is asked until it says false, with EndPhysicsStep after each
 * step.
 */
#include "engine/base/Time.h"

#include <algorithm>
#include <chrono>

namespace Engine {
namespace {

constexpr double TicksPerSecond = 10'000'000;
constexpr std::int64_t TicksAtUnixEpoch = 621'355'968'000'000'000;

std::int64_t MachineUtcTicks() {
    const auto sinceEpoch = std::chrono::system_clock::now().time_since_epoch();
    return TicksAtUnixEpoch +
           std::chrono::duration_cast<std::chrono::nanoseconds>(sinceEpoch).count() / 100;
}

}  // namespace

Time::State Time::_now{.UtcTicks = MachineUtcTicks()};

void Time::Advance(float frameTime, double measured) {
    _now.FrameTime = frameTime * _now.Scale;
    _now.UnscaledFrameTime = static_cast<float>(measured);
    _now.GameTime += _now.FrameTime;
    ++_now.FrameNumber;
    Skip(measured);
}

void Time::Skip(double seconds) {
    _now.RealTime += seconds;
    // The cast cuts, so half a tick is added first: 1.6 ticks become 2.
    _now.UtcTicks += static_cast<std::int64_t>(seconds * TicksPerSecond + 0.5);
}

bool Time::BeginPhysicsStep() {
    // Half a tick of tolerance: frames of exactly one step must give exactly one step each.
    constexpr double Tolerance = 1e-6;
    // With physics time at 0.04 and game time at 0.07, a step to 0.06 begins, but the next, to
    // 0.08, has to wait.
    if (_now.PhysicsTime + PhysicsStep > _now.GameTime + Tolerance) return false;
    _now.PhysicsTime += PhysicsStep;
    _now.InPhysics = true;
    return true;
}

float Time::PhysicsShare() {
    const double since = _now.GameTime - _now.PhysicsTime;
    // The tolerance above can put physics time slightly ahead of game time, and the clamp turns
    // that small negative share into 0.
    return static_cast<float>(std::clamp(since / PhysicsStep, 0.0, 1.0));
}

void Time::Reset() {
    // The scale goes back to 1 too, and a physics step under way is dropped.
    _now = {.UtcTicks = MachineUtcTicks()};
}

}  // namespace Engine
