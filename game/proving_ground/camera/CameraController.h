#pragma once

#include <vector>

#include "engine/base/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/IDrawsLines.h"
#include "game/proving_ground/camera/CameraPreset.h"
#include "game/proving_ground/input/CarControllerInput.h"

namespace Zelvic {

/// Follows the player's vehicle, in one of several views. Its object stands at the vehicle's
/// middle; below it turn two pivots, one for each direction, and below them the camera stands away.
class CameraController : public InitializePlayer, public Engine::IDrawsLines {
public:
    static constexpr std::string_view Optional[] = {"UserControl", "CameraPresets", "MainCamera"};

    Engine::Ref<CarControllerInput> UserControl;  // turns the view and changes it
    std::vector<CameraPreset> CameraPresets;
    Engine::Ref<Engine::Object> HorizontalRotation;
    Engine::Ref<Engine::Object> VerticalRotation;
    Engine::Ref<Engine::Object> CameraParentTransform;
    Engine::Ref<Engine::Camera> MainCamera;  // none: the scene's, or a new one
    float ChangeCameraSpeed = 5;             // each second, of the way to another view
    float DelayAfterMouseMove = 5;           // s of driving until the view swings back
    int ObstacleMask = 0;                    // 1 << layer for each that blocks the view
    float DistanceToObstacle = 0.1f;         // m

    /// None without any view.
    const CameraPreset* ActivePreset() const;
    /// What it looks at.
    Engine::Vector3 TargetPoint() const;
    void SetNextCamera();
    /// On its way to where the present view and the vehicle's size want it.
    void SoftMoveCamera() { _isMovingSoftly = true; }

    void TakeCamera(Engine::Camera& camera);

    /// The scene's own, or a new one below `parent`.
    static Engine::Camera* FindMainCamera(Engine::Object& parent);

    bool Initialize(VehicleController* vehicle) override;
    void Uninitialize() override;

    void OnCreated() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnLate() override;
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    /// Passes over what the vehicle has no place for.
    void ChoosePreset(int index);
    void ApplyView();
    void FaceForward();
    void OnReset();
    float TargetSize() const;

    void UpdateTurn(const CameraPreset& preset);
    void TurnByHand(const CameraPreset& preset);
    void TurnByItself(const CameraPreset& preset);
    Engine::Quaternion RigRotation(const CameraPreset& preset) const;
    /// From the usual distance, which shows all of it, and over what stands between.
    bool WatchesWreck(const CameraPreset& preset) const;
    /// Degrees, the fewest from which nothing hides the wreck.
    float PitchOverObstacles() const;
    void TurnPivots(const CameraPreset& preset);
    void UpdateFieldOfView(const CameraPreset& preset);
    void UpdateShake(const CameraPreset& preset);
    void PlaceCamera(const CameraPreset& preset);
    void MoveSoftly(const CameraPreset& preset);
    bool StaysBeforeObstacle(const CameraPreset& preset);

    int _activePresetIndex = 0;
    bool _isMovingSoftly = false;
    float _preInitializedFov = 60;  // degrees

    float _timerAfterMouseMove = 0;        // s
    float _targetHorizontalRotation = 0;   // degrees
    float _targetVerticalRotation = 0;     // degrees
    float _limitedHorizontalRotation = 0;  // degrees, of the head in first person
    float _carSpeedDelta = 0;              // m/s gained in a physics step, smoothed
    float _prevCarSpeed = 0;               // m/s
    Engine::Vector3 _localCameraPosition;  // without shake and obstacles
    Engine::Vector3 _shake;
    Engine::Vector3 _targetShake;
    Engine::Random _random{1};  // its own, so that what is looked at changes nothing

    BOOST_DESCRIBE_CLASS(CameraController, (InitializePlayer),
                         (UserControl, CameraPresets, HorizontalRotation, VerticalRotation,
                          CameraParentTransform, MainCamera, ChangeCameraSpeed, DelayAfterMouseMove,
                          ObstacleMask, DistanceToObstacle, SetNextCamera),
                         (), ())
};

}  // namespace Zelvic
