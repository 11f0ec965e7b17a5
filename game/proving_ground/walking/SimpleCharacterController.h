#pragma once

#include <vector>

#include "engine/physics/WalkingBody.h"
#include "engine/render/Camera.h"
#include "game/proving_ground/walking/CharacterInput.h"

namespace Zelvic {

class CarController;
class VehicleController;

/// The player on foot, as he sees the world himself. He gets into the car before him, and stands
/// beside its door again when he leaves it.
class SimpleCharacterController : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Camera"};

    Engine::Ref<Engine::Camera> Camera;        // none: the scene's, or a new one
    Engine::Ref<Engine::Object> CameraParent;  // his head, which turns for all of him
    Engine::Ref<CharacterInput> Input;
    float MaxSpeed = 5;                                    // m/s
    std::vector<Engine::Ref<Engine::Object>> GetInOffers;  // seen while a car is within his reach

    void TryEnterCar();

    void OnStarted() override;
    void OnFrame() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Engine::WalkingBody& Body() const { return *GetObject().Get<Engine::WalkingBody>(); }
    CarController* CarAhead() const;
    void OnExitFromCar(VehicleController* car);
    void StandBeside(const VehicleController& car);
    void TakeCamera();

    float _cameraVerticalAngle = 0;  // degrees down
    Engine::Subscription _driving;

    BOOST_DESCRIBE_CLASS(SimpleCharacterController, (Component),
                         (Camera, CameraParent, Input, MaxSpeed, GetInOffers, TryEnterCar), (), ())
};

}  // namespace Zelvic
