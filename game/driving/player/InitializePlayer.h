#pragma once

#include <string_view>

#include "engine/scene/Component.h"
#include "game/driving/controllers/CarController.h"

namespace Zelvic {

/// A part of the player that is at work while he has a vehicle, and hidden while he has none.
class InitializePlayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"TargetVehicle"};

    Engine::Ref<VehicleController> TargetVehicle;  // taken at the start

    VehicleController* Vehicle() const { return _vehicle.Get(); }
    /// None for a vehicle without an engine.
    CarController* Car() const { return _car.Get(); }
    bool IsInitialized() const { return _isInitialized; }

    /// False without a vehicle.
    virtual bool Initialize(VehicleController* vehicle);
    virtual void Uninitialize();

    void OnStarted() override;

private:
    Engine::Ref<VehicleController> _vehicle;
    Engine::Ref<CarController> _car;
    bool _isInitialized = false;

    BOOST_DESCRIBE_CLASS(InitializePlayer, (Component), (TargetVehicle), (), ())
};

}  // namespace Zelvic
