#pragma once

#include "engine/scene/Component.h"
#include "game/race/track/CircuitData.h"

namespace Orvane::CustomCamera {

/// Puts the trackside cameras of the circuit above it below its object, each with its gate.
class TracksideCameras : public Engine::Component {
public:
    void OnCreated() override;

private:
    void AddCamera(const Vehicle::CircuitCamera& place);
    static void AddGate(const Vehicle::CircuitGate& place, Engine::Object& camera);

    BOOST_DESCRIBE_CLASS(TracksideCameras, (Component), (), (), ())
};

}  // namespace Orvane::CustomCamera
