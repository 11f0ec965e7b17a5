#pragma once

#include <cstdint>

namespace Orvane {

/// Coins that the levels of riders and parts have cost the player, and would cost him as far as his
/// copies go. Copies and coins should run out together.
struct UpgradeBalance {
    static UpgradeBalance Now();

    std::uint64_t Paid = 0;
    std::uint64_t LineUpWaits = 0;  // for the best two riders and the best part of each type
    std::uint64_t OthersWait = 0;
};

}  // namespace Orvane
