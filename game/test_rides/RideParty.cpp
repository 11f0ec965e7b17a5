/*
 * Fills the grid of a ride with teams of two, all made from the table of bikes. The level comes
 * from what the series recommends; the player's team is built at that level and is the yardstick
 * for the others. The rival is weaker or stronger by Strength, and the riders of the opponents are
 * scaled to the player's total. The player therefore has to be the first participant, before any
 * other team is made.
 */
#include "game/test_rides/RideParty.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "game/core/constants/K.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/cards/BikeDatabase.h"

namespace Orvane::Race {

using Parties::Participant;
using Parties::ParticipantType;

namespace {

constexpr int MostLevel = K::MAX_STATS_LEVEL;
constexpr float Growth = 1.12f;  // of a card's stats from level to level

/// The player's team first, then his rival's.
ParticipantType TypeOf(int team) {
    if (team == 0) return ParticipantType::PLAYER;
    return team == 1 ? ParticipantType::RIVAL : ParticipantType::OPPONENT;
}

Teams::TeamConfig AtLevel(Teams::TeamConfig config, int level) {
    // Each card keeps its item and only changes its level. The config is a copy, so the caller's
    // plain one can be raised again to another level.
    const auto raise = [level](IDWithLevel& card) {
        card = Utils::DataUtils::GetIDWithLevel(Utils::DataUtils::GetItemID(card),
                                                static_cast<std::uint8_t>(level));
    };
    raise(config.pilotA_IDLevel);
    raise(config.pilotB_IDLevel);
    std::ranges::for_each(config.bikePart_IDLevels, raise);
    return config;
}

/// The first one at which a plain team is good enough for the series.
int UsualLevel(const Teams::TeamConfig& plain, const SerieData& serie) {
    int level = 1;
    // Tries one level after the other. If the series wants a score of 300 and the team has 280 at
    // level 3 and 310 at level 4, the answer is 4. It stops at MostLevel, even if the team is
    // still too weak there.
    while (level < MostLevel && static_cast<float>(Teams::Team(AtLevel(plain, level)).GetScore()) <
                                    serie.RecommendedTeamScoreRange.Min)
        ++level;
    return level;
}

StatsSystem::StatValues Scaled(StatsSystem::StatValues stats, float factor) {
    for (auto& [type, value] : stats)
        value = static_cast<std::uint32_t>(std::round(static_cast<float>(value) * factor));
    return stats;
}

/// The player's riders under other names, on a bike whose parts are as much weaker as they are.
Teams::Team RivalOf(const Teams::Team& player, Teams::TeamConfig config, int level,
                    float strength) {
    // Turns the factor into levels, as each level multiplies by Growth. A strength of 1.25 gives
    // 0.223 / 0.113, about 2, so a player at level 5 meets parts of level 3. Below 1 the logarithm
    // is negative and the rival's parts rise instead. The strength has to be above 0.
    const int levelsBehind = static_cast<int>(std::round(std::log(strength) / std::log(Growth)));
    config = AtLevel(config, std::clamp(level - levelsBehind, 1, MostLevel));
    // The riders' stats take the factor exactly, since they need not move in whole levels as the
    // parts do.
    return {config, Scaled(player.PilotA->GetRiderStats(), 1 / strength),
            Scaled(player.PilotB->GetRiderStats(), 1 / strength)};
}

std::uint32_t RiderScore(const Teams::Team& team) {
    return team.PilotA->GetRawScore() + team.PilotB->GetRawScore();
}

/// Riders with strengths of their own, who add up to as much as the player's: he meets such teams.
Teams::Team OpponentOf(const Teams::Team& player, Teams::TeamConfig config, int level) {
    const Teams::Team plain(AtLevel(std::move(config), level));
    // If the player's riders score 600 together and the plain ones 500, each stat grows by 1.2.
    // One factor for both riders keeps the differences between them.
    const float factor =
        static_cast<float>(RiderScore(player)) / static_cast<float>(RiderScore(plain));
    return {plain.TeamConfig, Scaled(plain.PilotA->GetRiderStats(), factor),
            Scaled(plain.PilotB->GetRiderStats(), factor)};
}

}  // namespace

RideParty::RideParty(Setup setup) : SerieParty(setup.Serie, setup.Track), _laps(setup.Laps) {
    const std::vector<std::uint16_t> teamIDs = Bikes::BikeDatabase::GetInstance()->IDs();
    if (teamIDs.empty()) throw Engine::Error("BIKES has no bike to ride");
    std::vector<std::shared_ptr<Participant>> participants;
    const int level =
        UsualLevel(Teams::TeamFactory::CreateSpecificTeamConfig(teamIDs.front()), *setup.Serie);
    // Counts bikes but makes a team at each turn: bikes 0 and 1 are team 0, bikes 2 and 3 team 1.
    for (int bike = 0; bike < setup.Bikes; bike += 2) {
        const int team = bike / 2;
        // A player who is brought along takes the first place as he is, without being set to the
        // usual level.
        if (team == 0 && setup.Player) {
            participants.push_back(setup.Player);
            continue;
        }
        // Starts again at the first bike when there are more teams than bikes in the table: with
        // 10 bikes, team 10 gets the first one.
        const std::uint16_t id = teamIDs[static_cast<std::size_t>(team) % teamIDs.size()];
        const auto participant = std::make_shared<Participant>();
        participant->ID = std::to_string(id);
        participant->Type = TypeOf(team);
        const auto profile = Engine::MakeShare<GameStateSystem::PlayerData>();
        profile->Name = Bikes::BikeDatabase::GetInstance()->GetDataByID(id)->LiveryName;
        participant->Data = profile;
        const Teams::TeamConfig plain = Teams::TeamFactory::CreateSpecificTeamConfig(id);
        switch (participant->Type) {
            case ParticipantType::PLAYER:
                participant->Team = Teams::Team(AtLevel(plain, level));
                break;
            case ParticipantType::RIVAL:
                participant->Team = RivalOf(participants[0]->Team, plain, level, setup.Strength);
                break;
            default:
                participant->Team = OpponentOf(participants[0]->Team, plain, level);
        }
        // With an odd number the last team has a single rider: of 5 bikes, the third team gets
        // only one. He is taken out after the team is built, because the scaling above reads both
        // riders.
        if (bike + 1 == setup.Bikes) participant->Team.PilotB = nullptr;
        participants.push_back(participant);
    }
    SetParticipants(std::move(participants));
}

}  // namespace Orvane::Race
