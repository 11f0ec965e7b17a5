#pragma once

#include "engine/base/Task.h"

namespace Orvane::Boards {

/// Tells the cloud's stand-in which boards there are, who meets on them and when they begin anew.
/// A real cloud is set up with the same rules. Without them every score is refused.
Engine::Task<> WriteRules();

}  // namespace Orvane::Boards
