#pragma once

#include <array>

#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "game/bike/vehicle/IVehicleControllerComponent.h"
#include "game/driving/controllers/VehicleController.h"

namespace Orvane::Vehicle::AI {

/// A place on the bike from which its rider looks, and whether he saw somebody there last time.
struct Sensor {
    Engine::Vector3 StartPosition;  // in the bike's space
    bool IsHit = false;
    Engine::Ray Ray;  // along which he looked then
};

/// Somebody whom a rider sees.
class Neighbour {
public:
    Engine::RigidBody* Body() const { return _body.Get(); }
    /// None for a body without a rider of the computer.
    IVehicleControllerComponent* Controller() const { return _controller.Get(); }
    void See(Engine::RigidBody* body);

private:
    Engine::Ref<Engine::RigidBody> _body;
    Engine::Ref<Engine::RigidBody> _known;  // to whom the controller belongs
    Engine::Ref<IVehicleControllerComponent> _controller;
};

/// A rider's eyes. They find the bikes ahead and beside him, and tell his steering about them.
class AISensor {
public:
    AISensor(const Zelvic::RaceAIConfigAsset& config, IVehicleControllerComponent& own,
             const Zelvic::VehicleController& vehicle);

    /// Once the vehicle's bounds are known.
    void InitializeSensor();
    /// In each physics step; he looks around in every fourth.
    void UpdateSensor();
    void PauseSensor(bool isPaused) { _isPaused = isPaused; }
    bool CanOvertake() const { return _allowToOvertake; }
    void SetOvertakePermission(bool isAllowed) { _allowToOvertake = isAllowed; }

    const Neighbour& Ahead() const { return _ahead; }
    float DistanceToAheadCollider() const { return _distanceToAhead; }
    const Neighbour& AheadLeft() const { return _aheadLeft; }
    const Neighbour& AheadRight() const { return _aheadRight; }
    const Neighbour& Left() const { return _left.Who; }
    const Neighbour& Right() const { return _right.Who; }

    /// Front left, right and centre, then rear left and right.
    const std::array<Sensor, 5>& Sensors() const { return _sensors; }
    // From the rear to the front.
    const std::array<Sensor, 4>& LeftSensors() const { return _left.Sensors; }
    const std::array<Sensor, 4>& RightSensors() const { return _right.Sensors; }

    // Under yellow flags.
    float YellowFlagModifier = 0;
    float YellowFlagSensorLimiter = 1;

private:
    struct Side {
        float Sign;  // -1 is left
        std::array<Sensor, 4> Sensors;
        Neighbour Who;
        float Nearness = 0;  // to the nearest one, as a share of how far he looks
    };
    struct View;

    void SenseAhead(const View& view);
    void SenseAheadOfSides(const View& view);
    void SenseSide(const View& view, Side& side);
    Engine::RigidBody* Look(Sensor& sensor, Engine::Vector3 origin, Engine::Vector3 direction,
                            float length, float& distance) const;
    void TellFollowSpline();
    float WantedOffset() const;
    void AvoidThoseBeside();
    void AvoidSide(const Side& side, float& bound, float& nudge) const;

    const Zelvic::RaceAIConfigAsset& _config;
    const Zelvic::VehicleController& _vehicle;
    AIFollowSpline& _followSpline;
    AIOvertake& _overtakeControl;
    std::uint32_t _detectionMask;

    std::array<Sensor, 5> _sensors;
    Side _left{.Sign = -1};
    Side _right{.Sign = 1};
    Neighbour _ahead;
    Neighbour _aheadLeft;
    Neighbour _aheadRight;
    float _distanceToAhead;
    float _length = 0;  // of the bike

    double _lastAheadTime = 0;
    double _lastSidesAheadTime = 0;
    float _timer = 0;
    bool _isInitialized = false;
    bool _isPaused = false;
    bool _allowToOvertake = true;
};

}  // namespace Orvane::Vehicle::AI
