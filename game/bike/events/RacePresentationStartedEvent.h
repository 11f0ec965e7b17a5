#pragma once

namespace Orvane::Race {

/// The grid is presented to the player.
struct RacePresentationStartedEvent {};

}  // namespace Orvane::Race
