#pragma once

#include <vector>

#include "engine/animation/VirtualCamera.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/constants/Layers.h"
#include "game/race_presentation/cameras/BestShotCameraCollider.h"

namespace Orvane::CustomCamera {

/// Beside a best-shot group: of the cameras below it, shows the one whose gate the player's first
/// bike passed last. The race's own cameras go before the group, unless a tester wants to watch
/// from there.
class TracksideCameraController : public Engine::Component {
public:
    void HandleRoadCameraTriggerEnter(int cameraIndex);
    /// All cameras follow the player's first bike.
    void AssignLookAt();
    /// Back to the first camera.
    void Reset();

    int ActiveCamera() const { return _indexActiveCamera; }

    void OnCreated() override;
    void OnStarted() override;

private:
    void AddTestersSwitch();
    void Watch(bool isWatched);
    void SwitchTo(int index);
    void MakeNoticed(Vehicle::BikeControllerComponent& bike) const;

    int _objectLayer = Layers::SHOTS;
    std::vector<Engine::Ref<Engine::VirtualCamera>> _cams;
    std::vector<Engine::Ref<BestShotCameraCollider>> _customColliders;  // one a camera, or none
    int _indexActiveCamera = 0;
    int _usualPriority = 0;  // of the group

    BOOST_DESCRIBE_CLASS(TracksideCameraController, (Component), (AssignLookAt, Reset), (),
                         (_objectLayer))
};

}  // namespace Orvane::CustomCamera
