/*
 * Makes the rear wheel roll and smoke in proportion to the stage's rotation speed, taken without
 * its sign. The wheel's parts are looked up by name when the body changes and kept until it is
 * another.
 */
#include "game/economy/wheel/WheelSpinPlayerController.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinPlayerController);

void WheelSpinPlayerController::OnFrame() {
    const float speed = std::abs(_wheel->CurrentRotationSpeed());
    // Set before the return below, so that the smoke also ends when the speed falls to 0.
    _smoke->Rate = speed * _smokeRate;
    Engine::Object* const body = _bike->Body();
    if (speed <= 0 || !body) return;
    if (body != _body.Get()) FindRearWheel(*body);
    constexpr float TyreSpeed = 2400;  // degrees a second
    // At full speed and 60 frames a second this is 40 degrees a frame.
    const auto turn =
        Engine::Quaternion::Euler(speed * TyreSpeed * Engine::Time::FrameTime(), 0, 0);
    for (const Engine::Ref<Engine::Object>& part : _rearWheel)
        if (part) part->SetLocalRotation(part->LocalRotation() * turn);
}

void WheelSpinPlayerController::FindRearWheel(Engine::Object& body) {
    _body = &body;
    _rearWheel.clear();
    for (const Engine::MeshRenderer* part : body.GetAllBelow<Engine::MeshRenderer>())
        if (part->GetObject().Name().starts_with("Wheel_R"))
            _rearWheel.push_back(&part->GetObject());
}

}  // namespace Orvane::WheelSpin
