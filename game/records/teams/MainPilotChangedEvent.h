#pragma once

namespace Orvane {

/// Another rider has come into the player's team.
struct MainPilotChangedEvent {};

}  // namespace Orvane
