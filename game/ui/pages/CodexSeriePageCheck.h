#pragma once

#include <cstdint>

namespace Orvane {

/// The player has been welcomed to a series: its pages of the codex are to be shown.
struct CodexSeriePageCheck {
    std::int32_t SerieID = 0;
};

}  // namespace Orvane
