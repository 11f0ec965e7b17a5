#pragma once

#include <boost/describe/class.hpp>
#include <cstdint>
#include <string>

#include "engine/base/OrderedMap.h"

namespace Orvane::GameStateSystem {

/// What is still to be written to its place, as it lies in a file on this device meanwhile.
struct WaitingValues {
    struct Value {
        std::string Json;
        bool IsPublic = false;
        std::uint64_t Number = 0;  // the newest has the highest

        BOOST_DESCRIBE_CLASS(Value, (), (Json, IsPublic), (), ())
    };

    std::string Player;                             // whose they are; nobody's in the tutorial
    std::string Mark;                               // of the start that wrote them
    Engine::OrderedMap<std::string, Value> Values;  // by key

    BOOST_DESCRIBE_CLASS(WaitingValues, (), (Player, Mark, Values), (), ())
};

}  // namespace Orvane::GameStateSystem
