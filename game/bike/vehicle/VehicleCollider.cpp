/*
 * Swaps the layers that the collider beside it ignores for an adjusted mask, and puts them back.
 * Restoring writes what the last effective adjustment saved, so adjusting comes first.
 */
#include "game/bike/vehicle/VehicleCollider.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane::Vehicle {

REGISTER_COMPONENT(VehicleCollider);

Engine::Collider* VehicleCollider::FindCollider() {
    if (!_collider) _collider = GetObject().Get<Engine::Collider>();
    if (!_collider) Engine::Log::Error("Collider component not found on " + GetObject().Name());
    return _collider.Get();
}

void VehicleCollider::AdjustExclusionLayers() {
    Engine::Collider* collider = FindCollider();
    // A second adjustment in a row must stop here, or the adjusted mask would be saved as the
    // original.
    if (!collider || collider->ExcludedLayers() == _adjustedLayerMask) return;
    _originalLayerMask = collider->ExcludedLayers();
    collider->SetExcludedLayers(_adjustedLayerMask);
}

void VehicleCollider::RestoreOriginalLayers() {
    if (Engine::Collider* collider = FindCollider())
        collider->SetExcludedLayers(_originalLayerMask);
}

}  // namespace Orvane::Vehicle
