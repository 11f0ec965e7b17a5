#pragma once

#include <string>

#include "engine/base/Random.h"

namespace Orvane {

/// A record as somebody might write it who wants to do harm, or as a game leaves it that broke off:
/// for tests and trials.
std::string SpoiltRecord(std::string json, Engine::Random& random);

}  // namespace Orvane
