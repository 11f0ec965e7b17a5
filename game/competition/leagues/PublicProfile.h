#pragma once

#include <optional>
#include <string>

#include "engine/base/Share.h"
#include "engine/base/Task.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/teams/TeamConfig.h"

namespace Orvane::League {

/// What others may know of a player. A record that is missing or can't be read is none.
struct PublicProfile {
    Engine::Share<const GameStateSystem::PlayerData> Player;
    Engine::Share<const GameStateSystem::StatsData> Stats;
    Engine::Share<const GameStateSystem::SeriesPlayerData> Series;
    std::optional<Teams::TeamConfig> LineUp;  // as the game itself could have made it
    std::optional<std::uint16_t> LeagueID;

    /// Of the one who plays here.
    static PublicProfile Own();
    /// Fails only when the cloud can't be reached at all.
    static Engine::Task<PublicProfile> OfOther(std::string playerID);
};

}  // namespace Orvane::League
