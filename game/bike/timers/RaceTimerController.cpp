/*
 * Moves a general clock and the riders' registered timers by the same scaled step, so they stay
 * comparable. StartTimer() fixes the scale from the two track lengths before the steps count.
 */
#include "game/bike/timers/RaceTimerController.h"

#include "game/core/utils/ListExtensions.h"
#include "game/driving/line/AIPath.h"

namespace Orvane::Race {

void RaceTimerController::StartTimer(float trackLength) {
    _isRunning = true;
    const Zelvic::AIPath* line = Zelvic::AIPath::FirstPath();
    // A real circuit of 5000 m on a line of 4000 m gives 1.25, so a step of 0.02 s counts as 0.025
    // s. Without a usable line the clocks run in game time.
    _trackSizeFactor = line && line->Length() > 0 ? trackLength / line->Length() : 1;
}

void RaceTimerController::UpdateTimers(float delta) {
    if (!_isRunning) return;
    const float scaled = OnClocks(delta);
    for (const Engine::Share<RaceTimerData>& timer : _riders)
        timer->UpdateTimer(scaled);
    _general += scaled;
}

void RaceTimerController::RegisterTimer(const Engine::Share<RaceTimerData>& timer) {
    // A timer that is already listed keeps its laps; only a new one is set to 0.
    if (Utils::AddUnique(_riders, timer)) timer->InitTimer();
}

void RaceTimerController::UnregisterTimer(const Engine::Share<RaceTimerData>& timer) {
    std::erase(_riders, timer);
}

void RaceTimerController::ResetAndStartAllTimers() {
    _general = 0;
    for (const Engine::Share<RaceTimerData>& timer : _riders)
        timer->InitTimer();
}

}  // namespace Orvane::Race
