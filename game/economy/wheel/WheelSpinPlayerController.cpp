#include "game/economy/wheel/WheelSpinPlayerController.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinPlayerController);

void WheelSpinPlayerController::OnFrame() {
    const float speed = std::abs(_wheel->CurrentRotationSpeed());
    _smoke->Rate = speed * _smokeRate;
    if (speed <= 0 || !_bike->Body()) return;
    constexpr float TyreSpeed = 2400;  // degrees a second
    const auto turn =
        Engine::Quaternion::Euler(speed * TyreSpeed * Engine::Time::FrameTime(), 0, 0);
    for (const Engine::MeshRenderer* part : _bike->Body()->GetAllBelow<Engine::MeshRenderer>()) {
        Engine::Object& node = part->GetObject();
        if (node.Name().starts_with("Wheel_R")) node.SetLocalRotation(node.LocalRotation() * turn);
    }
}

}  // namespace Orvane::WheelSpin
