#pragma once

#include "engine/scene/Component.h"

namespace Zelvic {

class VehicleController;

/// Presses on a vehicle where its object stands, the more the faster it is.
class AerodynamicForce : public Engine::Component {
public:
    // N at MaxSpeed.
    float MaxForwardForce = 0;
    float MaxUpForce = -1000;
    float MaxSpeed = 100;  // m/s

    void OnStarted() override;
    void OnPhysics() override;

private:
    Engine::Ref<VehicleController> _vehicle;

    BOOST_DESCRIBE_CLASS(AerodynamicForce, (Component), (MaxForwardForce, MaxUpForce, MaxSpeed), (),
                         ())
};

}  // namespace Zelvic
