/*
 * Builds the circuit's cameras out of its data: an object for each, with a lens, a collider and,
 * where the data gives it a width, a gate as its child. The controller comes last, since it
 * gathers what is there at that moment. Without a circuit above, there are neither cameras nor a
 * controller.
 */
#include "game/race_presentation/cameras/TracksideCameras.h"

#include "engine/animation/BestShotGroup.h"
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
// At 80 m/s a bike takes 0.05 s to cross it.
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
    // Switched on again once all its parts are there.
    camera.SetActive(false);
    camera.SetPosition(place.Position);
    // Without a view of its own, it looks at its gate's place, even if the width is 0 and no gate
    // is built.
    const Engine::Vector3 view = place.View.value_or(place.Gate.Position);
    camera.SetRotation(Engine::Quaternion::LookRotation(view - place.Position));
    auto& shot = camera.Add<Engine::VirtualCamera>();
    // All cameras share the group's rig, so this object needs a best-shot group.
    shot.Rig = GetObject().Get<Engine::BestShotGroup>()->Rig;
    // A given view is a fixed shot with its own lens. The others turn and zoom after the bike.
    if (place.View) {
        shot.FieldOfView = place.Lens;
    } else {
        camera.Add<TracksideLens>();
    }
    camera.Add<BestShotCameraCollider>();
    if (place.Gate.Width > 0) AddGate(place.Gate, camera);
    camera.SetActive(true);
}

void TracksideCameras::AddGate(const Vehicle::CircuitGate& place, Object& camera) {
    Object& gate = Object::Create("Gate", camera);
    gate.SetLayer(Layers::SHOTS);
    gate.SetPosition(place.Position);
    // Set in the world after the camera has become its parent, so the camera's tilt doesn't tip
    // the gate.
    gate.SetRotation(Engine::Quaternion::Euler(0, place.Heading, 0));
    auto& collider = gate.Add<Engine::BoxCollider>();
    collider.SetTrigger(true);
    collider.SetSize({place.Width, GateHeight, GateDepth});
    // It meets just the layer on which the controller puts its sphere, so other bikes ride through
    // unnoticed.
    collider.SetExcludedLayers(~Layers::Mask(Layers::SHOTS));
    gate.Add<BestShotChildCollider>();
}

}  // namespace Orvane::CustomCamera
