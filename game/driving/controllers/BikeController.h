#pragma once

#include <string_view>

#include "game/driving/controllers/BikeConfig.h"
#include "game/driving/controllers/CarController.h"

namespace Zelvic {

/// A motorcycle. It can't fall over by itself: in each physics step it turns toward the lean that
/// its rider asks for. It falls when something hits it hard, when it lands too tilted, or on
/// request.
class BikeController : public CarController {
public:
    static constexpr std::string_view Optional[] = {"Handlebar", "FrontFork", "RearFork"};

    BikeConfig Bike;
    // Where the centre of mass moves to with the rider's weight.
    Engine::Ref<Engine::Object> FrontComPosition;
    Engine::Ref<Engine::Object> RearComPosition;

    Wheel& FrontWheel() const;
    Wheel& RearWheel() const;

    bool InCrash() const { return _inCrash; }
    /// In the next physics step. Ignored while it is paused or has crashed already.
    void RequestCrash();
    void CrashOut();
    /// Frozen where it is, and later on from there at rest.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return _isPaused; }
    /// Puts it to sleep, which is no collision.
    void Stop();
    /// Fit to ride again where it stands, whatever befell it: for the grid, and after a reset.
    void Recover();
    void ResetVehicle() override;
    void RestoreVehicle() override;

    // What is seen of it.
    Engine::Ref<Engine::Object> Handlebar;
    Engine::Ref<Engine::Object> FrontFork;
    Engine::Ref<Engine::Object> RearFork;
    /// Finds them, and the wheels in them, by their names in a bike's model.
    void TakeParts(Engine::Object& body);

    Engine::Signal<> OnCrashAction;

    void OnCreated() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnLate() override;

private:
    int FeelGround();
    void ShiftWeight(Engine::Vector3 up, int contacts);
    void DriveBack(Engine::Quaternion rotation);
    void Balance(Engine::Quaternion rotation, Engine::Vector3 up);
    void RememberParts();
    Engine::Quaternion AimOfRearFork(Engine::Vector3 axle) const;
    Engine::Vector3 AxleOf(const Wheel& wheel) const;

    bool _inCrash = false;
    bool _pendingCrash = false;
    bool _isPaused = false;
    Engine::Vector3 _prevVelocity;    // in its own space
    bool _knowsPrevVelocity = false;  // not after someone else has stopped or placed it
    Engine::Vector3 _groundNormal = Engine::Vector3::Up;
    float _additionalPitchAngular = 0;
    float _additionalYawAngular = 0;
    Engine::Quaternion _handlebarAwakeRotation;
    Engine::Vector3 _frontForkAwakePosition;
    float _frontAxleAwakeHeight = 0;  // m above the bike's origin
    Engine::Quaternion _rearForkAwakeRotation;
    Engine::Quaternion _rearForkAwakeAim;  // with the wheel at rest

    BOOST_DESCRIBE_CLASS(BikeController, (CarController),
                         (Bike, Handlebar, FrontFork, RearFork, FrontComPosition, RearComPosition,
                          RequestCrash, CrashOut, SetPaused),
                         (), ())
};

}  // namespace Zelvic
