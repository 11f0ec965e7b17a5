#pragma once

#include "game/records/inventory/IBoosterDeliveryService.h"

namespace Orvane::Boosters {

/// Keeps packs waiting for a screen that they must not push away. Whoever has one lets go of it
/// when he is destroyed.
class DeliveryHold {
public:
    void Set(bool isHeld);

private:
    Engine::Share<BoosterBlockerToken> _token = Engine::MakeShare<BoosterBlockerToken>();
};

}  // namespace Orvane::Boosters
