/*
 * Gathers a bike's visible elements and its wheels' views once, at construction, then switches
 * them all together with the bike's own object. It keeps a reference to that object, which must
 * outlive it.
 */
#include "game/bike/vehicle/VehicleVisibility.h"

#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/driving/wheels/Wheel.h"

namespace Orvane::Vehicle {

VehicleVisibility::VehicleVisibility(const BikeControllerComponent& bike)
    : _bike(bike.GetObject()), _elements(bike.VisibleElements) {
    for (const Engine::Ref<Zelvic::Wheel>& wheel : bike.Wheels)
        if (wheel) _elements.push_back(wheel->WheelView);
}

void VehicleVisibility::UpdateVehicleVisibility(bool isVisible) const {
    for (const Engine::Ref<Engine::Object>& element : _elements)
        if (element) element->SetActive(isVisible);
    _bike.SetActive(isVisible);
}

}  // namespace Orvane::Vehicle
