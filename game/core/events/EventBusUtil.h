#pragma once

#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane::EventBusUtil {

/// The first step of every boot. There is nothing to take away: listeners outlive a restart of the
/// game, and each leaves its bus when its owner ends.
inline void ClearAllBuses() {
    Debugger::OrvaneLogger::Log("Clearing all buses...");
}

}  // namespace Orvane::EventBusUtil
