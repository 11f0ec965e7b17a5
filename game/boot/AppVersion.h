#pragma once

#include <array>
#include <compare>
#include <optional>
#include <string_view>

namespace Orvane {

/// "1.4", "1.4.2" or "1.4.2.7". A version without a part comes before all that have it.
/// White space around it doesn't count.
struct AppVersion {
    std::array<int, 4> Parts{-1, -1, -1, -1};

    static std::optional<AppVersion> Parse(std::string_view text);
    friend auto operator<=>(const AppVersion&, const AppVersion&) = default;
};

}  // namespace Orvane
