#pragma once

#include <optional>

#include "game/core/utils/DataUtils.h"
#include "game/records/AllTeamsData.h"

namespace Orvane::Teams::TeamFactory {

/// Three empty line-ups.
Engine::Share<AllTeamsData> CreateDefaultAllTeamsData();

/// A team of the catalogue: its two riders on its own bike.
TeamConfig CreateSpecificTeamConfig(std::uint16_t teamId);
/// These riders on the first one's bike; without parts, with the default ones.
TeamConfig CreateSpecificTeamConfig(
    std::uint16_t pilotAID, std::uint16_t pilotBID,
    const std::optional<std::vector<std::uint16_t>>& bikeParts = {});

/// The first part of each type in the catalogue, at level 1.
std::vector<IDWithLevel> GetDefaultParts();
/// In the places of cards that were taken out of their tables, the player's best other ones.
TeamConfig WithStandIns(TeamConfig lineUp);

}  // namespace Orvane::Teams::TeamFactory
