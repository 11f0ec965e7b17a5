#pragma once

#include "game/race/state/State.h"

namespace Orvane::Race {

/// The results of a qualifying are shown until the player leaves.
class EndTimedSessionState final : public State {};

}  // namespace Orvane::Race
