#pragma once

namespace Orvane::Race {

/// The player is to choose his tyres.
struct TireSelectionStartedEvent {};

}  // namespace Orvane::Race
