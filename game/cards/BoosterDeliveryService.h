/*
 * Adds no members of its own to the delivery interface.
 */
#pragma once

#include "game/cards/IBoosterDeliveryService.h"

namespace Orvane::Boosters {

class BoosterDeliveryService : public IBoosterDeliveryService {};

}  // namespace Orvane::Boosters
