#pragma once

#include "engine/base/Color.h"
#include "engine/physics/Physics.h"
#include "engine/render/IDrawsLines.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/riders/BaseAIConfigAsset.h"
#include "game/proving_ground/riders/AITrigger.h"

namespace Zelvic {

/// A driver of the computer, on the object of his car. He drives whenever nobody else does.
class BaseAIControl : public Engine::Component,
                      public ICarControl,
                      public Engine::ITriggerListener,
                      public Engine::IDrawsLines {
public:
    Engine::Share<BaseAIConfigAsset> AIConfigAsset;

    CarController& Car() const { return *_car; }
    /// False while somebody else drives his car.
    bool IsAtWheel() const { return _car && _car->CarControl == this; }
    const BaseAIConfig& Config() const { return AIConfigAsset->AIConfig; }

    float Acceleration() const override { return _acceleration; }
    float BrakeReverse() const override { return _brakeReverse; }
    float Horizontal() const override { return _horizontal; }
    float Pitch() const override { return 0; }
    bool HandBrake() const override { return _handBrake; }
    bool Boost() const override { return _boost; }

    /// The zone that he is in, which may have him boost; none when he leaves it.
    void SetActiveTrigger(AITrigger* trigger);

    void OnEnabled() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnDisabled() override;
    void OnTriggerEntered(Engine::Collider& other) override;
    void OnTriggerLeft(Engine::Collider& other) override;
    /// While he is at the wheel: what he steers for, and where he looks.
    void DrawLines(Engine::WorldLines& lines) const final;

protected:
    /// Before he first drives.
    virtual void Prepare();
    /// He lacks something without which he can't drive.
    void StayOff(std::string_view reason);
    /// Each physics step while he is at the wheel.
    virtual void Drive() = 0;
    virtual void DrawView(Engine::WorldLines& lines) const = 0;

    /// A part of his configuration that only some kinds have.
    template <class Asset, class Record>
    const Record& ConfigOf(Record Asset::* part) const {
        static const Record defaults;
        const auto* asset = dynamic_cast<const Asset*>(AIConfigAsset.Get());
        return asset ? asset->*part : defaults;
    }

    // His commands.
    void SetVertical(float demand);  // throttle above 0, brake below
    /// As far as the speed in m/s is wrong, from -1 to 1.
    float DemandFor(float speed) const;
    void SteerTo(float angle);  // degrees from where the car points
    void SetHandBrake(bool isHeld) { _handBrake = isHeld; }
    /// Waits with the handbrake on.
    void Stand();

    /// Degrees from where the car points to a place, positive to the right.
    float AngleTo(Engine::Vector3 place) const;
    /// m/s for a bend of so many degrees ahead, where the way allows `limit`.
    float SpeedForBend(float angle, float limit) const;
    /// It meets the nearest vehicle.
    Engine::Ray ViewOfVehicles(Engine::Vector3 origin, Engine::Vector3 direction,
                               float length) const;
    static void DrawRay(Engine::WorldLines& lines, const Engine::Ray& ray);
    /// Where the bend lies by which he chooses his speed, and such.
    static void DrawPoint(Engine::WorldLines& lines, Engine::Vector3 point, Engine::Color color);

    /// Goes on with backing off, with the commands with which it began.
    bool BacksOff();
    /// Who doesn't move for a while backs off; who is stuck again soon after is put upright.
    /// True when he has just begun to.
    bool BeginsToBackOff();

private:
    void TakeWheel();

    Engine::Ref<CarController> _car;
    Engine::Ref<AITrigger> _activeTrigger;
    float _acceleration = 0;
    float _brakeReverse = 0;
    float _horizontal = 0;
    bool _handBrake = false;
    bool _boost = false;

    bool _isReversing = false;
    bool _hasResetInVain = false;    // he was put upright, and that may not have helped
    float _reverseTimer = 0;         // s
    double _lastReverseTime = -1e9;  // s

    BOOST_DESCRIBE_CLASS(BaseAIControl, (Component), (AIConfigAsset), (), ())
};

}  // namespace Zelvic
