#pragma once

#include <map>

#include "engine/assets/Event.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/parties/Party.h"
#include "game/race_presentation/cameras/CameraRig.h"
#include "game/race_presentation/cameras/RideOff.h"

namespace Orvane::Race {

/// Decides which of the player's two riders is shown, and by which camera: A first, then whom the
/// player chooses, and the other one once somebody is home or out.
class RaceCameraController : public Engine::Component {
public:
    void SwitchCamera(CameraType type);
    void ToggleThirdPersonCamera(bool isOn);
    /// By the cameras beside the track, until he is home.
    void WatchTrackside(bool isWatched);
    void FocusPilotA() { AssignPlayerBikeTransform(Teams::TeamSlot::PILOT_A); }
    void FocusPilotB() { AssignPlayerBikeTransform(Teams::TeamSlot::PILOT_B); }
    /// The first rider, under the red lights.
    void ShowStart();
    /// Off with him, as they go out.
    void FollowStart();
    bool IsCloseToStart() const { return Start() && Start()->IsClose(); }
    /// Nobody who lies on the ground: then all stays as it is.
    void AssignPlayerBikeTransform(Teams::TeamSlot rider);

    /// The bike that is followed; none before the start.
    Engine::Object* FollowedBike() const;
    Vehicle::RacingVehicle* FollowedVehicle() const {
        return FollowedBike() ? VehicleOfPilot(_followed) : nullptr;
    }

    void OnCreated() override;

private:
    void SetupCameraFocus();
    RideOff* Start() const;
    void Hear(const Vehicle::RacingVehicle& followed) const;
    Vehicle::RacingVehicle* VehicleOfPilot(Teams::TeamSlot rider) const;
    void OnPilotFinished(Teams::TeamSlot rider);
    void OnPilotOut(Teams::TeamSlot rider);

    Engine::Ref<CameraRig> _cameraRig;
    float _finishCameraTime = 5;  // s
    Engine::Event<> _onFinishShown;
    Engine::Event<> _onRaceShown;

    Engine::Share<Parties::Party> _party;
    Engine::Share<Timer::CountdownTimer> _finishCameraTimer;
    CameraType _currentCameraType = CameraType::RACE;
    bool _useThirdPersonCamera = false;
    bool _watchesTrackside = false;
    Teams::TeamSlot _followed = Teams::TeamSlot::PILOT_A;
    std::map<Teams::TeamSlot, Engine::Subscription> _finishes;
    std::map<Teams::TeamSlot, Engine::Subscription> _dropOuts;

    BOOST_DESCRIBE_CLASS(RaceCameraController, (Component),
                         (ToggleThirdPersonCamera, FocusPilotA, FocusPilotB, ShowStart,
                          FollowStart),
                         (), (_cameraRig, _finishCameraTime, _onFinishShown, _onRaceShown))
};

}  // namespace Orvane::Race
