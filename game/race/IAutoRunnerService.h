#pragma once

#include "game/core/service/IService.h"

namespace Orvane::Race {

/// Rides races by itself to measure the balancing. Nothing asks for it yet.
class IAutoRunnerService : public Service::IService {};

}  // namespace Orvane::Race
