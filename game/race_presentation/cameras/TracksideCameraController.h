#pragma once

#include <vector>

#include "engine/animation/VirtualCamera.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/core/constants/Layers.h"
#include "game/race_presentation/cameras/BestShotCameraCollider.h"

namespace Orvane::CustomCamera {

/// Beside a best-shot group: of the cameras below it, shows the one whose gate the player's first
/// bike passed last. The race's own cameras go before the group, unless the player watches from
/// there.
class TracksideCameraController : public Engine::Component {
public:
    void HandleRoadCameraTriggerEnter(int cameraIndex);
    /// All cameras follow the player's first bike.
    void AssignLookAt();
    /// Back to the first camera.
    void Reset();

    void Watch(bool isWatched) { _isWatched = isWatched; }

    int ActiveCamera() const { return _indexActiveCamera; }

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    void Follow(Engine::Object& bike);
    void SwitchTo(int index);
    void ShowStretchAt(Engine::Vector3 place);
    void MakeNoticed(Engine::Object& bike);

    int _objectLayer = Layers::SHOTS;
    std::vector<Engine::Ref<Engine::VirtualCamera>> _cams;
    std::vector<Engine::Ref<BestShotCameraCollider>> _customColliders;  // one a camera, or none
    int _indexActiveCamera = 0;
    int _usualPriority = 0;  // of the group
    bool _isWatched = false;
    Engine::Ref<Vehicle::RacingVehicle> _followed;
    Engine::Ref<Engine::Object> _noticed;  // by the gates

    BOOST_DESCRIBE_CLASS(TracksideCameraController, (Component), (AssignLookAt, Reset), (),
                         (_objectLayer))
};

}  // namespace Orvane::CustomCamera
