#pragma once

#include "game/core/service/IService.h"

namespace Orvane {

/// How the small map of a race looks at its circuit. Nothing asks for it yet.
class IMinimapService : public Service::IService {};

}  // namespace Orvane
