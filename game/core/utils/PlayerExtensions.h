#pragma once

#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/cloud/PlayerQuery.h"

namespace Orvane::Utils {

/// What a search has found of a player, as texts: "id" first, then what was brought along. Fails
/// when something is itself called "id".
Engine::OrderedMap<std::string, std::string> ToDict(const Engine::Cloud::FoundPlayer& player);

}  // namespace Orvane::Utils
