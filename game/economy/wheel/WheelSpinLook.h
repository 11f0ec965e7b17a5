#pragma once

#include <cstdint>

namespace Orvane::WheelSpin {

enum class SpinPhase {
    Idle,
    Spinning,   // he holds the throttle
    Selecting,  // it is drawn, and the bike comes to rest
    Shown,      // the reward waits for him
};

/// What stands around the wheel.
struct WheelSpinLook {
    bool HasThrottle = false;
    bool HasTokenButton = false;
    bool HasRenewal = false;  // when the next free spin comes
    bool HasCollectButton = false;
    bool HasQuitButton = false;

    bool operator==(const WheelSpinLook&) const = default;
};

/// `isTokenChosen`: he has said that the next spin may cost one. It is taken when he lets go.
WheelSpinLook LookOf(SpinPhase phase, bool isFree, std::uint64_t tokens, bool isTokenChosen);

}  // namespace Orvane::WheelSpin
