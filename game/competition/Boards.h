#pragma once

#include "engine/base/Task.h"

namespace Orvane::Boards {

/// Tells the cloud's stand-in which boards there are, who meets on them and when they begin anew. A
/// real cloud is set up with the same rules; without them every score is refused. One in which no
/// players were ever made up gets them, too, so that the first one to play has opponents.
Engine::Task<> SetUp();

}  // namespace Orvane::Boards
