/*
 * Decides which controls stand around the wheel. Free spin and tokens count at Idle alone, and
 * only then can he quit.
 */
#include "game/economy/wheel/WheelSpinLook.h"

namespace Orvane::WheelSpin {

WheelSpinLook LookOf(SpinPhase phase, bool isFree, std::uint64_t tokens, bool isTokenChosen) {
    switch (phase) {
        case SpinPhase::Spinning:
            return {.HasThrottle = true};
        case SpinPhase::Selecting:
            return {};
        case SpinPhase::Shown:
            return {.HasCollectButton = true};
        case SpinPhase::Idle:
            break;
    }
    // A free spin goes first. With two tokens but none chosen, the token button and the renewal
    // stand there instead of the throttle.
    const bool canSpin = isFree || (tokens > 0 && isTokenChosen);
    return {.HasThrottle = canSpin,
            .HasTokenButton = !canSpin && tokens > 0,
            .HasRenewal = !canSpin,
            .HasQuitButton = true};
}

}  // namespace Orvane::WheelSpin
