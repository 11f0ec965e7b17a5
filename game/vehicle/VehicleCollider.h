#pragma once

#include "engine/physics/Collider.h"

namespace Orvane::Vehicle {

/// The solid form of a bike, beside this. While it leans through bends it would touch the road, so
/// it then passes through the ground; a fallen one lies on it.
class VehicleCollider : public Engine::Component {
public:
    void AdjustExclusionLayers();
    void RestoreOriginalLayers();

private:
    Engine::Collider* FindCollider();

    Engine::Ref<Engine::Collider> _collider;
    std::uint32_t _adjustedLayerMask = 0;
    std::uint32_t _originalLayerMask = 0;

    BOOST_DESCRIBE_CLASS(VehicleCollider, (Component),
                         (AdjustExclusionLayers, RestoreOriginalLayers), (), (_adjustedLayerMask))
};

}  // namespace Orvane::Vehicle
