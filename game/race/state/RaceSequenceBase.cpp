#include "game/race/state/RaceSequenceBase.h"

#include "engine/base/Time.h"

namespace Orvane::Race {

RaceStateController& RaceSequenceBase::Begin() {
    _raceStateController = Engine::MakeShare<RaceStateController>();
    return *_raceStateController;
}

// By the length of a physics step, whatever the frame rate.
void RaceSequenceBase::OnFrame() {
    if (IsRunning()) _raceStateController->Tick(Engine::Time::PhysicsStep);
}

void RaceSequenceBase::OnLate() {
    if (IsRunning()) _raceStateController->LateTick(Engine::Time::FrameTime());
}

void RaceSequenceBase::OnDestroyed() {
    if (IsRunning()) _raceStateController->Cancel();
}

}  // namespace Orvane::Race
