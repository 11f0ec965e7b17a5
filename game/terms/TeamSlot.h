#pragma once

#include <boost/describe/enum.hpp>
#include <cstddef>

namespace Orvane::Teams {

/// Which of a team's riders.
enum class TeamSlot { NONE, PILOT_A, PILOT_B };
BOOST_DESCRIBE_ENUM(TeamSlot, NONE, PILOT_A, PILOT_B)

inline constexpr TeamSlot TeamSlots[] = {TeamSlot::PILOT_A, TeamSlot::PILOT_B};

/// For lists that hold something for each of them.
constexpr std::size_t IndexOf(TeamSlot slot) {
    return slot == TeamSlot::PILOT_B ? 1 : 0;
}

}  // namespace Orvane::Teams
