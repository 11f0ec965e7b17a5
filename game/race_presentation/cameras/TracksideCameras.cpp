#include "game/race_presentation/cameras/TracksideCameras.h"

#include "engine/animation/BestShotGroup.h"
#include "engine/animation/CameraMoves.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"
#include "game/race/track/Circuit.h"
#include "game/race_presentation/cameras/BestShotChildCollider.h"
#include "game/race_presentation/cameras/TracksideCameraController.h"
#include "game/race_presentation/cameras/TracksideLens.h"

using Engine::Object;

namespace Orvane::CustomCamera {

REGISTER_COMPONENT(TracksideCameras);

namespace {

constexpr float GateHeight = 10;  // m, half of it below the road
constexpr float GateDepth = 4;    // m, more than a bike rides in a physics step

}  // namespace

void TracksideCameras::OnCreated() {
    const auto* circuit = GetObject().GetAbove<Race::Circuit>();
    if (!circuit) return;
    for (const Vehicle::CircuitCamera& place : circuit->Data().Cameras)
        AddCamera(place);
    // It collects the cameras when it is created.
    GetObject().Add<TracksideCameraController>();
}

void TracksideCameras::AddCamera(const Vehicle::CircuitCamera& place) {
    Object& camera = Object::Create("Camera", GetObject());
    camera.SetActive(false);
    camera.SetPosition(place.Position);
    camera.SetRotation(Engine::Quaternion::LookRotation(place.Gate.Position - place.Position));
    camera.Add<Engine::VirtualCamera>().Rig = GetObject().Get<Engine::BestShotGroup>()->Rig;
    camera.Add<Engine::CameraAim>();
    camera.Add<TracksideLens>().Narrowest = place.LeastLens;
    camera.Add<BestShotCameraCollider>();

    Object& gate = Object::Create("Gate", camera);
    gate.SetLayer(Layers::SHOTS);
    gate.SetPosition(place.Gate.Position);
    gate.SetRotation(Engine::Quaternion::Euler(0, place.Gate.Heading, 0));
    auto& collider = gate.Add<Engine::BoxCollider>();
    collider.SetTrigger(true);
    collider.SetSize({place.Gate.Width, GateHeight, GateDepth});
    collider.SetExcludedLayers(~Layers::Mask(Layers::SHOTS));
    gate.Add<BestShotChildCollider>();
    camera.SetActive(true);
}

}  // namespace Orvane::CustomCamera
