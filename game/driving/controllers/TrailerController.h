#pragma once

#include "game/driving/controllers/CarController.h"

namespace Engine {
class Joint;
}

namespace Zelvic {

/// A trailer, which cars couple at its Connector. While it stands alone, its support carries the
/// front.
class TrailerController : public VehicleController {
public:
    Engine::Ref<Engine::Object> Connector;
    Engine::Ref<Engine::Object> Support;
    // Of the support, below its parent.
    Engine::Vector3 ConnectedSupportPosition;
    Engine::Vector3 DisconnectedSupportPosition;

    /// None lets go of the present one. The trailer's lamps follow the car's.
    void ConnectVehicle(CarController* car);

    void OnPhysics() override;

private:
    Engine::Ref<CarController> _car;
    Engine::Ref<Engine::Joint> _joint;

    BOOST_DESCRIBE_CLASS(TrailerController, (VehicleController),
                         (Connector, Support, ConnectedSupportPosition,
                          DisconnectedSupportPosition),
                         (), ())
};

}  // namespace Zelvic
