/*
 * Fills a ride with one team for every two bikes. The teams come from the catalogue in the order
 * of its IDs, except that a given player takes the first place with his own team. The base gets
 * the list once it is complete.
 */
#include "game/race/ride/RideParty.h"

#include "game/cards/BikeDatabase.h"
#include "game/cards/TeamFactory.h"

namespace Orvane::Race {

using Parties::Participant;
using Parties::ParticipantType;

namespace {

/// The player's team first, then his rival's.
ParticipantType TypeOf(int team) {
    if (team == 0) return ParticipantType::PLAYER;
    return team == 1 ? ParticipantType::RIVAL : ParticipantType::OPPONENT;
}

}  // namespace

RideParty::RideParty(Setup setup) : SerieParty(setup.Serie, setup.Track), _laps(setup.Laps) {
    const std::vector<std::uint16_t> teamIDs = Bikes::BikeDatabase::GetInstance()->IDs();
    std::vector<std::shared_ptr<Participant>> participants;
    // An odd number still gets a team for its last bike: 5 bikes give the rounds 0, 2 and 4, so
    // three teams.
    for (int bike = 0; bike < setup.Bikes; bike += 2) {
        const int team = bike / 2;
        if (team == 0 && setup.Player) {
            participants.push_back(setup.Player);
            continue;
        }
        // With more teams than IDs the catalogue starts again: of 11 IDs, team 11 gets the first
        // one. The list must not be empty, as its size is the divisor.
        const std::uint16_t id = teamIDs[static_cast<std::size_t>(team) % teamIDs.size()];
        const auto participant = std::make_shared<Participant>();
        participant->ID = std::to_string(id);
        participant->Type = TypeOf(team);
        participant->Data = Engine::MakeShare<GameStateSystem::PlayerData>();
        participant->Data->Name = Bikes::BikeDatabase::GetInstance()->GetDataByID(id)->LiveryName;
        participant->Team = Teams::Team(Teams::TeamFactory::CreateSpecificTeamConfig(id));
        // The last bike of an odd number rides alone: of 5 bikes, bike 4 has no partner.
        if (bike + 1 == setup.Bikes) participant->Team.PilotB = nullptr;
        participants.push_back(participant);
    }
    SetParticipants(std::move(participants));
}

}  // namespace Orvane::Race
