#pragma once

#include "engine/render/WorldLines.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// For testers: what the followed rider steers for, whom he sees, and how his bike answers. Each
/// drawing has a switch in the debug menu. Its object has the camera's controller and the lines.
class RiderDebugDrawing final : public Engine::Component {
public:
    void OnStarted() override;
    void OnLate() override;

private:
    using Bike = Vehicle::BikeControllerComponent;
    using Draw = void (RiderDebugDrawing::*)(Bike& bike);
    struct Drawing {
        const char* ID;
        const char* Label;
        RiderDebugDrawing::Draw Draw;
    };
    static const Drawing Drawings[];

    void DebugAIFollowSpline(Bike& bike);
    void DebugAIHorizontal(Bike& bike);
    void DebugAIOvertaking(Bike& bike);
    void DebugAISensor(Bike& bike);
    void DebugBikeRigidbody(Bike& bike);
    /// The harder it speeds up or brakes, in m/s², the redder.
    static Engine::Color DebugBikeController(float thrust);

    Engine::Ref<Engine::WorldLines> _lines;
    float _steering = 0;  // -1 to 1, smoothed
    float _thrust = 0;    // m/s², smoothed
    Engine::Vector3 _velocity;

    BOOST_DESCRIBE_CLASS(RiderDebugDrawing, (Component), (), (), ())
};

}  // namespace Orvane::Race
