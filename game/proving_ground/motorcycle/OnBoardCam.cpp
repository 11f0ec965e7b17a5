/*
 * Moves the on-board camera from its rest position, read once at the start, towards a fixed place
 * on the bike's long axis as speed rises, and keeps it pointed at the target.
 */
#include "game/proving_ground/motorcycle/OnBoardCam.h"

#include <cmath>

#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/motorcycle/MotorcycleController.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(OnBoardCam);

namespace {

constexpr float DuckedSpeed = 320;     // km/h
constexpr float DuckedPlace = -0.07f;  // m, along the bike

}  // namespace

void OnBoardCam::OnStarted() {
    _motorcycle = GetObject().GetAbove<MotorcycleController>();
    _camera = GetObject().Children().at(0).Get();
    _target = GetObject().Children().at(1).Get();
    _cameraStart = _camera->LocalPosition();
}

void OnBoardCam::OnFrame() {
    // At 160 km/h the camera is halfway there, and from 320 on it stays put.
    const float share = Utils::Clamp(_motorcycle->Speed() / DuckedSpeed);
    _camera->SetLocalPosition({_cameraStart.X * (1 - share), _cameraStart.Y * (1 - share),
                               std::lerp(_cameraStart.Z, DuckedPlace, share)});
    // The position must be set first, because the view direction is taken from it.
    _camera->SetRotation(Engine::Quaternion::LookRotation(_target->Position() - _camera->Position(),
                                                          GetObject().Up()));
}

}  // namespace Orvane::Vehicle
