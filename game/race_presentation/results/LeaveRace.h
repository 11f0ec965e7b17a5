#pragma once

#include "game/core/commands/CommandSequencer.h"

namespace Orvane::Race {

/// Ends a race whose results have been seen. `toHub` completes that step of it, and opens the menu.
void LeaveRace(CommandSequencer& toHub);

}  // namespace Orvane::Race
