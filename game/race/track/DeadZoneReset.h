#pragma once

#include "game/race/track/BikeTrigger.h"

namespace Orvane::Race {

/// Below the track: a bike that has fallen through it stands on its line again.
class DeadZoneReset final : public BikeTrigger {
public:
    void OnTriggerEntered(Engine::Collider& other) override;

protected:
    void OnBikeEntered(Vehicle::BikeControllerComponent& bike) override;

private:
    float _resetY = 0.5f;               // m above the road, where it is put down
    std::uint32_t _vehicleLayer = ~0u;  // 1 << layer for each that counts

    BOOST_DESCRIBE_CLASS(DeadZoneReset, (BikeTrigger), (), (), (_resetY, _vehicleLayer))
};

}  // namespace Orvane::Race
