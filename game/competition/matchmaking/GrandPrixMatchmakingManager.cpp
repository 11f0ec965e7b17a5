/*
 * Adapts matchmaking to a Grand Prix: it shows the session's name and turns the opponents found
 * into official teams. The base class calls ShowParty before FindParticipants, and the latter's
 * unchecked cast relies on the type check made there. The session and the saved qualifying decide
 * whether the teams are assigned by rank or at random.
 */
#include "game/competition/matchmaking/GrandPrixMatchmakingManager.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/scene/Register.h"
#include "game/competition/GrandPrixTeamUtils.h"
#include "game/core/constants/K.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/race/parties/GrandPrixParty.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"

namespace Orvane::Matchmaking {

REGISTER_COMPONENT(GrandPrixMatchmakingManager);

using Parties::GrandPrixParty;
using Parties::Participant;

namespace {

/// After a qualifying its teams come back, the strongest opponent as the best of them.
std::vector<Participant> DressAsOfficialTeams(const GrandPrixParty& party,
                                              std::vector<Participant> matched,
                                              const Teams::Team& player) {
    // The ID of a bike also serves as the ID of its official team.
    const std::uint16_t playersTeam = player.Bike().Data->ID;
    // A qualifying goes straight to the random assignment. Other sessions use the saved grid, and
    // fall back to the same random assignment when there is no record or it has no grid.
    if (party.Session != GrandPrixSession::QUALIFYING) {
        const GrandPrixPlayerData* const weekend =
            Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(party.GrandPrix->ID);
        // The opponents are moved away only on the branch that returns, so they are still whole
        // for the random assignment below.
        if (weekend && weekend->HasStartingGrid())
            return GrandPrixTeamUtils::CreateRankedOfficialOpponents(
                std::move(matched), weekend->GetOfficialTeamIDsByQualifyingRank());
        Debugger::OrvaneLogger::Log(
            "[GRAND PRIX] No saved qualifying found, assigning official teams randomly.");
    }
    return GrandPrixTeamUtils::CreateRandomOfficialOpponents(matched, playersTeam);
}

}  // namespace

void GrandPrixMatchmakingManager::ShowParty(Parties::Party& party) {
    const auto* const weekend = dynamic_cast<const GrandPrixParty*>(&party);
    // Throwing here ends the setup before the search for opponents starts.
    if (!weekend)
        throw Engine::InvalidOperation(
            "Party is not GrandPrixParty in GrandPrixMatchmakingManager");
    _sessionText->SetKey(fmt::format("GrandPrix.{}", Engine::EnumName(weekend->Session)));
}

Engine::Task<MatchmakingManager::Participants> GrandPrixMatchmakingManager::FindParticipants(
    Engine::Share<Parties::Party> party) {
    const std::shared_ptr<Participant> player = PlayerHimself();
    // No rival is asked for, and the opponents keep their teams. The token ties the search to the
    // life of this component.
    const Participants found = co_await Engine::MakeShare<AsyncMatchmaker>(DestructionToken())
                                   ->GetParticipantsAsync(K::MAX_OPPONENTS, player, false, true);
    std::vector<Participant> matched;
    // Copied by value because the helpers work on plain participants; they get new shared pointers
    // at the end.
    for (const std::shared_ptr<Participant>& opponent : found)
        matched.push_back(*opponent);
    std::vector<Participant> teams = DressAsOfficialTeams(
        static_cast<const GrandPrixParty&>(*party), std::move(matched), player->Team);
    // Changes the teams in place, so it has to come after they are dressed and before they are
    // moved into the list.
    GrandPrixTeamUtils::ReplaceRidersOf(player->Team, teams);

    // The player heads the list, as the same object that was given to the search.
    Participants participants = {player};
    for (Participant& team : teams)
        participants.push_back(std::make_shared<Participant>(std::move(team)));
    co_return participants;
}

}  // namespace Orvane::Matchmaking
