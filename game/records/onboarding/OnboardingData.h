#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <vector>

namespace Orvane {

/// The tutorial's race: who rides it where, and from which places.
struct OnboardingData {
    std::uint16_t LapNumber = 0;  // of every race until the tutorial is completed
    std::uint16_t Track = 0;
    std::vector<std::uint16_t> PlayerPilots;
    std::vector<std::uint16_t> PlayerParts;
    std::vector<std::uint16_t> RivalPilots;
    std::vector<std::uint16_t> RivalParts;
    // On the grid, from 1: of rider A and of rider B.
    std::vector<std::uint16_t> PlayerPositions;
    std::vector<std::uint16_t> RivalPositions;

    /// As the table has it now. Throws when a list is too short to race by.
    static OnboardingData Get();

    BOOST_DESCRIBE_CLASS(OnboardingData, (),
                         (LapNumber, Track, PlayerPilots, PlayerParts, RivalPilots, RivalParts,
                          PlayerPositions, RivalPositions),
                         (), ())
};

}  // namespace Orvane
