#pragma once

namespace Orvane::Race {

/// The tyres are chosen, and the camera turns back to the rider.
struct TireSelectionShowRiderEvent {};

}  // namespace Orvane::Race
