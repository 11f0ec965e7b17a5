/*
 * Listens for the end of a race and, if it was a duel with a rival and a qualifying, logs one
 * line: the outcome, the player's standing, and both teams with their riders' places and times.
 */
#include "game/trials/long_play/DuelNotes.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/RaceEndedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"

namespace Orvane {
namespace {

using Parties::Participant;
using Parties::SerieParty;

std::string TeamOf(const Participant& participant, const SerieParty& duel) {
    std::string text = fmt::format("score {}", participant.Team.GetScore());
    for (const auto& pilot : participant.Team.Riders()) {
        const Vehicle::RacingVehicle& bike = pilot->BikeController()->RacingVehicle();
        // A rider without a qualifying result is written with place 0, so "0 -> 4" means that he
        // came fourth from an unknown place on the grid.
        const auto qualifying = duel.QualifyingResults->GetPilotResult(*pilot);
        text += fmt::format(", {} -> {} in {:.1f} s", qualifying ? qualifying->Position : 0,
                            bike.RaceResultPosition(), bike.TotalTime());
    }
    return text;
}

}  // namespace

DuelNotes::DuelNotes() {
    // Note takes no event. It reads all it tells from the current party, which must therefore
    // still be the finished duel when the event is sent.
    EventBus<Race::RaceEndedEvent>::Register(*this, &DuelNotes::Note);
}

void DuelNotes::Note() {
    const auto duel = Parties::CurrentParty<SerieParty>();
    // The rival and the qualifying are dereferenced below, so a race that lacks either leaves no
    // line.
    if (!duel || !duel->Rival() || !duel->QualifyingResults) return;
    const GameStateSystem::GameState& state = GameStateSystem::GameState::Current();
    Engine::Log::Info(fmt::format("duel: {} in series {}, streak {}, {} trophies | {} | {}",
                                  duel->RaceResults->IsPlayerWinner() ? "won" : "lost",
                                  duel->Serie->ID, state.Stats->CurrentWinStreak,
                                  state.SeriesPlayerData->GetTotalTrophies(),
                                  TeamOf(*duel->Player(), *duel), TeamOf(*duel->Rival(), *duel)));
}

}  // namespace Orvane
