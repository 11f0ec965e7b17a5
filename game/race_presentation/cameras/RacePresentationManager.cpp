#include "game/race_presentation/cameras/RacePresentationManager.h"

#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"
#include "game/race/events/RaceControlEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePresentationManager);

void RacePresentationManager::OnCreated() {
    EventBus<TouchScreenEvent>::Register(*this, &RacePresentationManager::SkipRacePresentation);
    EventBus<RaceControlEvent>::Register(*this, [this] { _actionAfterShowControls.Raise(); });
    const RaceStateController* states = RaceStateController::Instance();
    if (!states) return;
    if (const auto& presentation = states->RacePresentationState)
        presentation->SetPresentationSequencer(
            _racePresentationSequencer.Get(),
            _randomRacePresentationTimed ? _randomRacePresentationTimed->Duration : 0);
    if (const auto& race = states->RaceState)
        race->SetPresentationSequencer(_raceStartSequencer.Get(), _staticTimeAfterStartRace);
}

void RacePresentationManager::SkipRacePresentation() {
    // The event comes in each frame of a touch, and one touch skips one thing.
    const Engine::Touch* touch = Engine::Touches::Main();
    const RaceStateController* states = RaceStateController::Instance();
    if (!states || !touch || !touch->HasBegun) return;
    const auto& presentation = states->RacePresentationState;
    const auto& race = states->RaceState;
    if (_canSkipPresentation && presentation && presentation->IsCurrent()) {
        presentation->SkipPresentation();
    } else if (_canSkipRaceStart && race && race->IsCurrent() && !race->HasPassedControl() &&
               !Parties::CurrentParty()->Kind().IsTaught) {
        race->SkipPresentation();
    }
}

}  // namespace Orvane::Race
