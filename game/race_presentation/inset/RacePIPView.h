#pragma once

#include "engine/animation/Animator.h"
#include "engine/ui/Label.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/race_presentation/inset/PIPCameraController.h"

namespace Orvane::Race {

/// The small picture in the race's own, with a red band below it for a crash.
class RacePIPView final : public Engine::Component {
public:
    void Show() { ShowPIP(true), ShowCrashInfo(nullptr); }
    void Hide() { ShowPIP(false), ShowCrashInfo(nullptr); }
    void ShowCrash(Vehicle::RacingVehicle& vehicle) { ShowPIP(true), ShowCrashInfo(&vehicle); }

    void OnCreated() override;
    void OnFrame() override;

private:
    void ShowPIP(bool isShown);
    void ShowCrashInfo(Vehicle::RacingVehicle* vehicle);

    Engine::Ref<Engine::Object> _crashInfo;
    Engine::Ref<Engine::Label> _crashPilotPosition;
    Engine::Ref<Engine::Label> _crashPilotName;
    Engine::Ref<Engine::Animator> _pipAnimator;  // with the states "Open" and "Close"

    Engine::Ref<PIPCameraController> _pipCameraController;
    Engine::Ref<Vehicle::RacingVehicle> _vehicleInCrash;
    bool _isOpen = false;

    BOOST_DESCRIBE_CLASS(RacePIPView, (Component), (), (),
                         (_crashInfo, _crashPilotPosition, _crashPilotName, _pipAnimator))
};

}  // namespace Orvane::Race
