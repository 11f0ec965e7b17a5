/*
 * Fills the result screen of a scored duel once its results are saved. Show writes the outcome,
 * scores and rewards, then Explain starts the graph, laps, riders and parts, whose pictures arrive
 * in their own time. After that the riders lose their drinks and the end of the session is
 * announced. The button later leaves the race by one of two sequencers, chosen from the party that
 * is current at that moment.
 */
#include "game/race_presentation/results/DuelResultsManager.h"

#include "engine/base/Error.h"
#include "engine/base/Join.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/race/events/RaceSessionEndedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/results/SerieRaceResults.h"
#include "game/race_presentation/Keys.h"
#include "game/race_presentation/results/LeaveRace.h"
#include "game/race_presentation/results/TellTips.h"

namespace Orvane::Race::DuelResults {

using Parties::SerieParty;

REGISTER_COMPONENT(DuelResultsManager);

Engine::Task<> DuelResultsManager::OnLoadingComplete() {
    const Engine::Share<SerieParty> party = Parties::CurrentParty<SerieParty>();
    if (!party)
        throw Engine::InvalidOperation("Party is not SerieParty when called in DuelResultManager");
    if (!party->IsScored()) throw Engine::InvalidOperation("no duel has been scored");
    co_await party->SaveResults();
    // The scene may have gone during the wait, and the displays that Show writes to with it.
    if (!IsAlive()) co_return;
    Show(*party);
    // Explain reads the riders' stats before it returns its task, so the drinks can be removed
    // below while pictures are still loading.
    Explain(*party).Forget("the pictures of a duel's results");
    TellTips(*party);
    for (const Engine::Share<Pilot>& pilot : PilotsOf(*party))
        pilot->RemovedDrink();
    EventBus<RaceSessionEndedEvent>::Raise();
}

namespace {

// The fastest lap of all four riders, in seconds. A missing bike or a time of 0 is passed over.
float BestLapOf(const SerieRaceResults& results) {
    float best = std::numeric_limits<float>::max();
    for (const TeamResult* const team : {results.PlayerTeamResult(), results.RivalTeamResult()})
        for (const auto& pilot : {team->PilotAResult.Pilot, team->PilotBResult.Pilot}) {
            const Vehicle::BikeControllerComponent* const bike = pilot->BikeController();
            const float lapTime = bike ? bike->RacingVehicle().BestLapTime() : 0;
            if (lapTime > 0) best = std::min(best, lapTime);
        }
    // If nobody has a lap, this is still the largest float, and both team displays get it as it
    // is.
    return best;
}

}  // namespace

void DuelResultsManager::Show(const SerieParty& party) {
    // The outcome and the race results are read without a check, so both must be there before Show
    // is called.
    const Parties::DuelOutcome& outcome = *party.Outcome;
    _resultText->SetKey(
        std::string(outcome.IsWon ? Keys::LOCA_GENERIC_WIN : Keys::LOCA_GENERIC_DEFEAT));
    _track->Load(party.GetTrack(), party.WeatherType).Forget("the circuit of a duel");
    const bool isTutorial = party.Kind().IsTaught;
    _serie->GetObject().SetActive(!isTutorial);
    if (!isTutorial) _serie->Load(*party.Serie);
    _wonBackground->SetActive(outcome.IsWon);
    _lostBackground->SetActive(!outcome.IsWon);

    const auto& results = static_cast<const SerieRaceResults&>(*party.RaceResults);
    const float bestLap = BestLapOf(results);
    const TeamResult& player = *results.PlayerTeamResult();
    const TeamResult& rival = *results.RivalTeamResult();
    _player->Show(player, bestLap);
    _rival->Show(rival, bestLap);
    // At 20 to 20 the line appears, and its wording depends on whether the places are equal too.
    // At any other score it is hidden, whatever key it has.
    _levelOnPoints->GetObject().SetActive(player.TotalScore() == rival.TotalScore());
    const bool isLevelOnPlaces = player.Standing().Places() == rival.Standing().Places();
    _levelOnPoints->SetKey(isLevelOnPlaces ? "Race.LevelOnPlaces" : "Race.LevelOnPoints");
    _globalMatchup->DisplayMatchup();
    _debriefMatchup->DisplayMatchup();
    _teamRiders->Show(party.Player()->Team, outcome.IsWon).Forget("the riders of a duel");

    using namespace Orvane::UI::TextIcons;
    _prize->SetActive(outcome.IsWon && outcome.Prize > 0);
    _prizeText->Text = fmt::format("{} {}", Icon::Soft,
                                   Utils::ToDisplayString(static_cast<double>(outcome.Prize)));
    _trophies->SetActive(outcome.CountsForSerie);
    _serieProgress->Initialize(party.Serie->ID);
    _passPoints->SetActive(outcome.CountsForSerie && !isTutorial);
    _booked->ShowOnlyOneState(outcome.IsWon);
    _booked->LoadBookedTrophy(*party.Serie, outcome.Trophies);
    _booked->LoadRacePTS(outcome.PassPoints);
}

Engine::Task<> DuelResultsManager::Explain(const SerieParty& party) {
    const DuelPilots pilots = PilotsOf(party);
    // Each participant has two riders, so with four participants the lowest position is 8.
    _positionGraph->Load(pilots, 2 * static_cast<int>(party.Participants().size()));
    // The callees use the local array only until they return, since none of those that take it is
    // a coroutine. One that read it after a wait would find it gone.
    return Engine::AllOf(_bestLaps->ShowResults(pilots), _riders->Load(pilots),
                         _parts->Load(party.Player()->Team, party.Rival()->Team));
}

void DuelResultsManager::ContinueButtonInvoke() {
    if (!_continueButton->IsInteractable) return;
    // Turned off before leaving, so that a second press ends at the check above.
    _continueButton->SetInteractable(false);
    const auto duel = Parties::CurrentParty<SerieParty>();
    // A missing party or outcome, a defeat, a series that isn't his most advanced one, or the
    // tutorial leads to the hub instead.
    const bool hasMovedUp = duel && duel->Outcome && duel->Outcome->IsWon &&
                            duel->IsPlayingOnMostAdvancedSerie() && !duel->Kind().IsTaught;
    LeaveRace(hasMovedUp ? *_leaderboardSequencer : *_hubSequencer);
}

}  // namespace Orvane::Race::DuelResults
