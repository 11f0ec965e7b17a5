#pragma once

#include "engine/scene/Component.h"
#include "game/driving/controllers/ICarControl.h"

namespace Zelvic {

/// Drives the vehicle on its object by the keys W, A, S, D or the arrows, and Space for the
/// handbrake. Another driver takes over by becoming the vehicle's CarControl.
class FreeVehicle : public Engine::Component, public ICarControl {
public:
    float Acceleration() const override;
    float BrakeReverse() const override;
    float Horizontal() const override;
    float Pitch() const override { return 0; }
    bool HandBrake() const override;
    bool Boost() const override { return false; }

    void OnStarted() override;
    void OnDestroyed() override;

private:
    BOOST_DESCRIBE_CLASS(FreeVehicle, (Component), (), (), ())
};

}  // namespace Zelvic
