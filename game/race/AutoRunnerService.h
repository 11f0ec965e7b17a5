/*
 * Gives the interface a class of its own, adding nothing.
 */
#pragma once

#include "game/race/IAutoRunnerService.h"

namespace Orvane::Race {

class AutoRunnerService : public IAutoRunnerService {};

}  // namespace Orvane::Race
