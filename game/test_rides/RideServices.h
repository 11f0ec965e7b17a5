#pragma once

namespace Orvane::Race {

/// Registers what a race asks of the game around it, where there is no such game: the tables that
/// come with it, the player's settings with the tutorial behind him, and the services of parties,
/// stats and assets. What is registered already stays.
void RegisterRideServices();

}  // namespace Orvane::Race
