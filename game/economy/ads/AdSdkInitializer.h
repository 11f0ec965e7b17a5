#pragma once

#include "engine/base/Task.h"

namespace Orvane::AdSdkInitializer {

/// Starts the advertisements, once in the life of the process. It may never end: set a limit.
Engine::Task<> InitializeAsync();

}  // namespace Orvane::AdSdkInitializer
