#pragma once

#include "engine/base/Owner.h"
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

/// Ends when a restart begins. For what belongs to neither a scene nor a service.
Engine::Owner& ThisGame();

}  // namespace Orvane::Service
