#pragma once

#include <exception>

#include "engine/cloud/Backend.h"

/// The cloud's boards, as leagues and Grand Prix weekends ask them.
namespace Orvane::BoardAccess {

/// In the tutorial there are none.
bool IsOffline();
Engine::Cloud::ILeaderboards& Boards();
/// Whether the player simply is not on the board. Throws any other failure on.
bool IsMissing(const std::exception_ptr& failure);

}  // namespace Orvane::BoardAccess
