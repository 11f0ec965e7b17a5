#pragma once

namespace Orvane::Race {

/// The view from close behind was switched on or off.
struct RaceCameraThirdViewEvent {
    bool IsInThirdView = false;
};

}  // namespace Orvane::Race
