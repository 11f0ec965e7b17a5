#pragma once

#include "engine/base/Task.h"

namespace Orvane::Service {

enum class PendingSaves {
    Flush,  // written first, unless that takes too long
    Drop,   // for a profile that is reset or replaced by another one
};

/// Ends all services and opens the game's first scene again, whatever fails on the way. There is
/// one restart at a time: a further call joins it.
Engine::Task<> Reboot(PendingSaves pendingSaves);

/// From that call until the first scene is open. What fails meanwhile is nobody's concern.
bool IsRebooting();

}  // namespace Orvane::Service
