#pragma once

#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "engine/cloud/Item.h"

namespace Engine::Cloud {

enum class Comparison { Equal, NotEqual, Less, LessOrEqual, Greater, GreaterOrEqual };

/// Looks at one public value. A player who lacks it never passes.
struct PlayerFilter {
    std::string Key;
    Comparison Is = Comparison::Equal;
    std::variant<double, std::string> Value;
    bool IsAscending = true;  // the order in which it sorts those who pass
};

/// Asks for other players by what they have stored for all to read.
struct PlayerQuery {
    std::vector<PlayerFilter> Filters;
    std::vector<std::string> Keys;  // what to bring along
    int Offset = 0;
    int Limit = 100;
    std::optional<int> SampleSize;  // of more matches, only so many are drawn before sorting
};

struct FoundPlayer {
    std::string PlayerId;
    Cloud::Items Items;
};

}  // namespace Engine::Cloud
