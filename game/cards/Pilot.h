#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "engine/base/Share.h"

namespace Orvane::Vehicle {
class BikeControllerComponent;
}

namespace Orvane {

/// A rider as he starts in a race. For now he has a name and looks, but no stats.
class Pilot : public Engine::Counted {
public:
    std::string DisplayName;
    std::uint32_t NumberID = 0;  // on his bike; also picks his helmet
    std::string LiveryName;      // of his bike and his suit

    Vehicle::BikeControllerComponent* BikeController() const { return _bikeController.Get(); }
    void SetBikeController(Vehicle::BikeControllerComponent& controller);

private:
    Engine::Ref<Vehicle::BikeControllerComponent> _bikeController;
};

}  // namespace Orvane
