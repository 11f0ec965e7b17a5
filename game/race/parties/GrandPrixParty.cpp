/*
 * Runs one session of a Grand Prix as a party: it sets the grid from the saved qualifying, gathers
 * each rider's place and best lap, and books them for the player. NoteResults fills the result
 * that Book saves, so it has to run first. The teams' bike IDs noted there are also what a later
 * starting order uses to recognise opponents.
 */
#include "game/race/parties/GrandPrixParty.h"

#include <fmt/format.h>

#include <algorithm>

#include "game/bike/vehicle/RacingVehicle.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/records/Edit.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/StatsData.h"
#include "game/records/competition/GrandPrixLeaderboardHelper.h"
#include "game/tables/circuits/TrackData.h"

namespace Orvane::Parties {

using Debugger::OrvaneLogger;

GrandPrixParty::GrandPrixParty(std::shared_ptr<GrandPrixData> grandPrix, GrandPrixSession session)
    : GrandPrix(std::move(grandPrix)), Session(session) {
    WeatherType = GrandPrix->Track->GetBestWeather();
}

void GrandPrixParty::StartRace() {
    Party::StartRace();
    RaceResults = Engine::MakeShare<Race::RaceResults>(Player());
}

// Falls back to PlayerLast when nothing is saved for this Grand Prix, when it holds no grid, or
// when none can be made for those present.
std::vector<Pilot*> GrandPrixParty::GetStartingOrder() {
    const GrandPrixPlayerData* const weekend =
        Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(GrandPrix->ID);
    if (!weekend || !weekend->HasStartingGrid()) return PlayerLast();
    std::vector<Participant> participants;
    for (const std::shared_ptr<Participant>& participant : Participants())
        participants.push_back(*participant);
    // A team may stay away now, even if the player has its bike. The others keep their places.
    GrandPrixPlayerData qualified = *weekend;
    // Drops the saved results of opponents who aren't here. The player's own entry is left out of
    // the comparison, as an equal bike ID would otherwise keep an absent team on the grid.
    std::erase_if(qualified.QualifyingPlayerResultData->OpponentsTeamsResults,
                  [&](const GrandPrixTeamResult& team) {
                      return std::ranges::none_of(participants, [&](const Participant& present) {
                          return present.Type != ParticipantType::PLAYER &&
                                 present.Team.Bike().Data->ID == team.PilotAResult.OfficialTeamID;
                      });
                  });
    const auto grid = qualified.GetStartingGrid(participants);
    if (!grid) return PlayerLast();
    // These pointers own nothing: the grid and the copied participants end with this call, so the
    // riders must be kept alive elsewhere.
    std::vector<Pilot*> order;
    std::ranges::transform(*grid, std::back_inserter(order), &Engine::Share<Pilot>::Get);
    return order;
}

// Two passes over the same teams, first the opponents and then the player. With the player listed
// before teams A and B, the order is A's riders, B's riders, then his own.
std::vector<Pilot*> GrandPrixParty::PlayerLast() const {
    std::vector<Pilot*> order;
    for (const bool isPlayer : {false, true})
        for (const std::shared_ptr<Participant>& participant : Participants())
            for (const auto& pilot : participant->Team.Riders())
                if ((participant == Player()) == isPlayer) order.push_back(pilot.Get());
    return order;
}

void GrandPrixParty::NoteResults() {
    // Riders without a bike, whom no order has, come last.
    const std::vector<ParticipantPilot>& order = GetAllParticipantsInOrder();
    const auto resultOf = [&](const Participant& participant, Teams::TeamSlot slot) {
        const Engine::Share<Pilot> pilot = participant.Team.GetPilot(slot);
        // A rider who isn't found yields the end of the order, so with 20 riders in it he gets
        // place 21, and a second one like him gets 21 too.
        const auto place = std::ranges::find(order, pilot.Get(), &ParticipantPilot::Rider);
        const Vehicle::RacingVehicle* const vehicle = VehicleOf(pilot.Get());
        // The player's team is marked by ID 0, the others by the ID of their bike. A lap time of
        // -1 means that the rider has no vehicle.
        return GrandPrixPilotResult{
            .OfficialTeamID = participant.Type == ParticipantType::PLAYER ? std::uint16_t{0}
                                                                          : pilot->Bike->Data->ID,
            .Slot = static_cast<std::int32_t>(Teams::IndexOf(slot)),
            .Position = static_cast<std::uint32_t>(place - order.begin() + 1),
            .BestLapTime = vehicle ? vehicle->BestLapTime() : -1};
    };
    // Starts from an empty result, so that a second call doesn't list the opponents twice.
    _result = {};
    for (const std::shared_ptr<Participant>& participant : Participants()) {
        const GrandPrixTeamResult team{resultOf(*participant, Teams::TeamSlot::PILOT_A),
                                       resultOf(*participant, Teams::TeamSlot::PILOT_B)};
        if (participant == Player()) {
            _result.PlayerTeamResult = team;
        } else {
            _result.OpponentsTeamsResults.push_back(team);
        }
    }
}

// Without a player nothing is saved, neither results nor statistics.
void GrandPrixParty::Book() {
    if (!Player())
        return OrvaneLogger::Log(fmt::format("[GRAND PRIX] No player result for {}, not saved.",
                                             Engine::EnumName(Session)));
    const std::uint32_t earned =
        Edit<GrandPrixPlayerDatas>()->AddGrandPrixPlayerResultData(GrandPrix->ID, Session, _result);
    // The leaderboard is only told when the session earned something, and nobody waits for its
    // answer.
    if (earned > 0)
        GrandPrixLeaderboardHelper::AddPlayerScore(GrandPrix).Forget("the score of a Grand Prix");
    // Only the main race counts in the statistics. A best place of 1 is both a win and a podium, 3
    // is a podium alone, and 4 is neither.
    if (Session == GrandPrixSession::MAIN_RACE) {
        constexpr std::uint32_t LastOfPodium = 3;
        const std::uint32_t best = _result.PlayerTeamResult.BestPosition();
        Edit<StatsData>()->RegisterGrandPrix(best == 1, best <= LastOfPodium);
    }
    OrvaneLogger::Log(fmt::format("[GRAND PRIX] {} saved for Grand Prix {} ({} riders).",
                                  Engine::EnumName(Session), GrandPrix->ID,
                                  2 * Participants().size()));
}

}  // namespace Orvane::Parties
