#pragma once

#include "engine/physics/Collider.h"

namespace Orvane::Vehicle {

/// The whole solid form of a bike, beside this. In a bend it would touch the road and lift its
/// neighbours, so it counts only once the bike has fallen.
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
