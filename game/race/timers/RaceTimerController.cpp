/*
 * Moves a general clock and the registered riders' clocks by the same scaled frame time.
 * StartTimer sets the scale and lets OnFrame count; it doesn't set the clocks to 0, which is the
 * work of ResetAndStartAllTimers. The clocks are shared by all controllers, the scale is not.
 */
#include "game/race/timers/RaceTimerController.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/driving/line/AIPath.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceTimerController);

void RaceTimerController::StartTimer(float trackLength) {
    _started = true;
    const Zelvic::AIPath* line = Zelvic::AIPath::FirstPath();
    // A real circuit of 4000 m over a line of 1000 m gives 4, so 0.5 s count as 2 s. Without a
    // line, or with one of length 0, time isn't scaled.
    _trackSizeFactor = line && line->Length() > 0 ? trackLength / line->Length() : 1;
}

void RaceTimerController::UpdateTimers(float delta) {
    const float scaled = _trackSizeFactor * delta;
    for (const Engine::Share<RaceTimerData>& timer : _clocks->Vehicles)
        timer->UpdateTimer(scaled);
    _clocks->General += scaled;
}

void RaceTimerController::RegisterTimer(const Engine::Share<RaceTimerData>& timer) {
    // A second entry would move this clock twice a frame.
    if (std::find(_clocks->Vehicles.begin(), _clocks->Vehicles.end(), timer) !=
        _clocks->Vehicles.end())
        return;
    timer->InitTimer();
    _clocks->Vehicles.push_back(timer);
}

void RaceTimerController::UnregisterTimer(const Engine::Share<RaceTimerData>& timer) {
    std::erase(_clocks->Vehicles, timer);
}

void RaceTimerController::ResetAndStartAllTimers() {
    _clocks->General = 0;
    for (const Engine::Share<RaceTimerData>& timer : _clocks->Vehicles)
        timer->InitTimer();
}

void RaceTimerController::OnFrame() {
    if (_started) UpdateTimers(Engine::Time::FrameTime());
}

}  // namespace Orvane::Race
