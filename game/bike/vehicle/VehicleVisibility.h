#pragma once

#include <vector>

#include "engine/scene/Object.h"

namespace Orvane::Vehicle {

class BikeControllerComponent;

/// Shows or hides all that is to be seen of a bike. Nobody runs into what is hidden.
class VehicleVisibility {
public:
    explicit VehicleVisibility(const BikeControllerComponent& bike);
    void UpdateVehicleVisibility(bool isVisible) const;

private:
    Engine::Object& _bike;
    std::vector<Engine::Ref<Engine::Object>> _elements;
};

}  // namespace Orvane::Vehicle
