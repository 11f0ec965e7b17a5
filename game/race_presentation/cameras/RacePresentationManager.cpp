/*
 * Hands the two sequencers and their times to the race's states at creation, and later turns the
 * beginning of a touch into a skip of the presentation or of the start. Which one is skipped
 * depends on the state that is current and on the flag that allows it. RaceControlEvent is passed
 * on to the scene through _actionAfterShowControls.
 */
#include "game/race_presentation/cameras/RacePresentationManager.h"

#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/ui/FirstSight.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/TouchScreenEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RacePresentationManager);

namespace {

/// Or the touch was meant for what was there before.
bool IsSeen(const State* state) {
    return state && state->IsCurrent() && state->Age() >= Engine::FirstSight::Length;
}

}  // namespace

void RacePresentationManager::OnCreated() {
    EventBus<TouchScreenEvent>::Register(*this, &RacePresentationManager::SkipRacePresentation);
    EventBus<RaceControlEvent>::Register(*this, [this] { _actionAfterShowControls.Raise(); });
    const RaceStateController* states = RaceStateController::Instance();
    // The handlers above stay registered even so, since SkipRacePresentation looks for the states
    // anew at each touch.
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
    // IsSeen also refuses null, so it has to stand before each use of its state. The start has two
    // more conditions: control has not passed yet, and the party's kind is not a taught one.
    if (_canSkipPresentation && IsSeen(presentation.Get())) {
        presentation->SkipPresentation();
    } else if (_canSkipRaceStart && IsSeen(race.Get()) && !race->HasPassedControl() &&
               !Parties::CurrentParty()->Kind().IsTaught) {
        race->SkipPresentation();
    }
}

}  // namespace Orvane::Race
