#pragma once

#include "game/core/service/IService.h"

namespace Orvane::Boosters {

/// Queues the boosters that the player has been given until he opens them. Nothing asks for it yet.
class IBoosterDeliveryService : public Service::IService {};

}  // namespace Orvane::Boosters
