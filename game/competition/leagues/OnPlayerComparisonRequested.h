#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Orvane {

/// Asks for the player beside another one.
struct OnPlayerComparisonRequested {
    std::string PlayerID;
    std::optional<std::uint16_t> LeagueID;
};

}  // namespace Orvane
