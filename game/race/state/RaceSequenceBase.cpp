/*
 * Passes frames on to the controller that Begin has made, until its course is finished. Before
 * Begin and after the end, frames are ignored.
 */
#include "game/race/state/RaceSequenceBase.h"

#include "engine/base/Time.h"

namespace Orvane::Race {

RaceStateController& RaceSequenceBase::Begin() {
    _raceStateController = Engine::MakeShare<RaceStateController>();
    return *_raceStateController;
}

void RaceSequenceBase::OnFrame() {
    if (IsRunning()) _raceStateController->Tick(Engine::Time::FrameTime());
}

void RaceSequenceBase::OnLate() {
    if (IsRunning()) _raceStateController->LateTick(Engine::Time::FrameTime());
}

// If the scene closes in mid-course, the controller is cancelled.
void RaceSequenceBase::OnDestroyed() {
    if (IsRunning()) _raceStateController->Cancel();
}

}  // namespace Orvane::Race
