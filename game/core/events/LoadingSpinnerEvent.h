#pragma once

#include <string>

namespace Orvane {

/// Asks for the menu's sign that something is under way, or takes it away again.
struct LoadingSpinnerEvent {
    bool Show = false;
    bool BlockRaycast = false;  // also hold back the player's taps
    std::string LoadingID;      // who asks; only the same one ends it
};

}  // namespace Orvane
