#pragma once

#include "engine/base/Log.h"
#include "engine/base/Task.h"

namespace Orvane::AdSdkInitializer {

/// Starts the advertisements once in the life of the process. There are none yet.
inline Engine::Task<> InitializeAsync() {
    static const bool isTold = (Engine::Log::Info("There are no advertisements yet."), true);
    (void)isTold;
    return {};
}

}  // namespace Orvane::AdSdkInitializer
