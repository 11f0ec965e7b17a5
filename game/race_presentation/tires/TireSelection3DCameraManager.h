#pragma once

#include "engine/animation/CameraMoves.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/race/events/TireSelectionCameraEvent.h"
#include "game/ui/touch/TouchRotationZoneDraggedEvent.h"

namespace Orvane::Tires::Selection {

/// Looks at the bike, at a wheel while its tyre is chosen, and then at the riders.
class TireSelection3DCameraManager : public Engine::Component {
public:
    static constexpr int ACTIVE_PRIORITY = 20;
    static constexpr int INACTIVE_PRIORITY = 0;
    static constexpr std::string_view Optional[] = {"MainCamera", "FrontCamera", "RearCamera",
                                                    "RiderCamera"};

    /// Shows the wheel for a while.
    void OnTireCameraEvent(const Race::TireSelectionCameraEvent& event);
    void SetMain();
    /// For good.
    void SetRider();

    void OnCreated() override;

private:
    void Show(const Engine::Ref<Engine::VirtualCamera>& camera);
    void StopReturn();
    void Turn(const TouchRotationZoneDraggedEvent& event);

    Engine::Ref<Engine::VirtualCamera> _mainCamera;
    Engine::Ref<Engine::VirtualCamera> _frontCamera;
    Engine::Ref<Engine::VirtualCamera> _rearCamera;
    Engine::Ref<Engine::VirtualCamera> _riderCamera;
    Engine::Ref<Engine::CameraOrbit> _mainCameraOrbital;
    float _returnToMainDelay = 3;  // s

    // Of the orbit, in degrees.
    float _lowest = -5;   // the camera stays above the ground
    float _highest = 50;  // and the whole bike in the picture
    float _horizontalBase = 0;
    float _verticalBase = 0;
    Engine::Share<Timer::CountdownTimer> _return;

    BOOST_DESCRIBE_CLASS(TireSelection3DCameraManager, (Component), (), (),
                         (_mainCamera, _frontCamera, _rearCamera, _riderCamera, _mainCameraOrbital,
                          _returnToMainDelay, _lowest, _highest))
};

}  // namespace Orvane::Tires::Selection
