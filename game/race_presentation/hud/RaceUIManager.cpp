/*
 * Loads the parts of the race screen in order and then follows the race by events. The controls
 * start hidden and appear when control passes to the player, the middle buttons go when the last
 * counted rider finishes, and the completed race starts a short timer that leads to the results
 * scene. A taught race takes its own way in several places, as it hides tags and elements and
 * leaves the views' interactability alone.
 */
#include "game/race_presentation/hud/RaceUIManager.h"

#include "engine/scene/Register.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/state/RaceStateController.h"
#include "game/records/IGameStateService.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(RaceUIManager);

namespace {

constexpr float ResultsDelay = 0.5f;  // s

}  // namespace

void RaceUIManager::OnCreated() {
    RaceSceneManager::OnCreated();
    // Listens from creation on, as control may pass before LoadScreen has run.
    EventBus<RaceControlEvent>::Register(*this, [this] { ShowControls(true); });
    ShowControls(false);
}

Engine::Task<> RaceUIManager::LoadScreen() {
    const RaceStateController* const controller = RaceStateController::Instance();
    // Its race has been left meanwhile, and whoever loaded this closes it.
    if (!controller || !controller->RaceTireSelectionState->IsFinished()) return {};
    _header->Load();
    _gaps->Load();
    _leaderboard->Load();
    for (const Engine::Ref<RacePilotView>& view : _pilotViews) {
        view->Load();
        view->OnRiderFinished.Add(*this, &RaceUIManager::OnRiderFinished);
        // Counted by view, so OnRiderFinished needs no fixed number of riders: with two views the
        // first finish leaves 1, the second 0.
        ++_ridersToFinish;
    }
    // It makes the bikes known to the small map.
    _topView->Load();
    _minimap->Initialize();
    TagRiders();
    const Engine::Share<RaceState> race = controller->RaceState;
    race->OnCompleted.Add(*this, &RaceUIManager::OnRaceCompleted);
    // If control has passed already, the event won't tell the views loaded just now, so the race
    // itself is asked.
    if (race->HasPassedControl()) ShowControls(true);
    return {};
}

// Needs a current party. Either side may be absent and is then left out; each rider's tag gets the
// type of his team.
void RaceUIManager::TagRiders() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    std::vector<Parties::ParticipantPilot> riders;
    for (const std::shared_ptr<Parties::Participant>& team : {party->Player(), party->Rival()})
        if (team)
            for (const Engine::Share<Pilot>& rider : team->Team.Riders())
                riders.push_back({rider.Get(), team->Type});
    _tags->Load(riders);
    // The tutorial tells who is who.
    if (party->Kind().IsTaught)
        _tags->ToggleTagVisibility(Parties::ParticipantType::PLAYER, false, true);
}

void RaceUIManager::ResetTagVisibility() {
    _tags->ToggleTagVisibility(Parties::ParticipantType::PLAYER, true, false);
}

void RaceUIManager::ShowControls(bool areShown) {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // This also runs from OnCreated, where there may be no party yet; that counts as no tutorial.
    const bool isTutorial = party && party->Kind().IsTaught;
    for (const Engine::Ref<RacePilotView>& view : _pilotViews) {
        view->ShowControls(areShown);
        // In the tutorial this stays as it is, so showing the controls doesn't unlock them.
        if (!isTutorial) view->SetInteractable(areShown);
    }
    for (const Engine::Ref<Engine::Object>& element : _elementsToDisableBeforeStart)
        element->SetActive(areShown);
    // Comes after the loop above, so that an element in both lists ends up hidden.
    if (isTutorial)
        for (const Engine::Ref<Engine::Object>& element : _elementsToDisableDuringOnboarding)
            element->SetActive(false);
}

void RaceUIManager::OnRiderFinished() {
    if (--_ridersToFinish > 0) return;
    _middleButtons->Opacity = 0;
    // An invisible group could still catch touches meant for what lies under it.
    _middleButtons->BlocksTouches = false;
}

// A race of the testers has no player to show anything to.
void RaceUIManager::OnRaceCompleted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    // Kept as a member, so that the timer outlives this call.
    _resultsTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, ResultsDelay);
    _resultsTimer->OnTimerStop.Add(*this, &RaceUIManager::ShowResults);
    _resultsTimer->Start();
}

// Whoever lets a race run by itself has closed its results by now.
void RaceUIManager::ShowResults() {
    // Both are looked up anew, since the race may have been left during the delay.
    const RaceStateController* const race = RaceStateController::Instance();
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!race || !party || !race->ResultsState()->IsCurrent()) return;
    _onResults.Raise();
    Service::ServiceLocator::Current().Need<SceneLoading::ISceneLoadingService>()->LoadScenes(
        {{std::string(party->Kind().Results)}}, {});
}

}  // namespace Orvane::Race::UI
