#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>

#include "engine/base/Share.h"

namespace Orvane::GameStateSystem {

/// What the player has done so far, in numbers.
class StatsData : public Engine::Counted {
public:
    std::uint32_t SprintsDuelPlayed = 0;
    std::uint32_t SprintsDuelWins = 0;
    std::uint32_t BoosterOpened = 0;

private:
    BOOST_DESCRIBE_CLASS(StatsData, (), (SprintsDuelPlayed, SprintsDuelWins, BoosterOpened), (), ())
};

}  // namespace Orvane::GameStateSystem
