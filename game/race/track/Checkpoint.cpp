/*
 * Links the gates of a checkpoint to the controller above it. A bike that enters a gate is
 * reported there, and the controller's end of race hides the checkpoint's visual. It also gives
 * the place to spawn at and the distance to its nearest gate.
 */
#include "game/race/track/Checkpoint.h"

#include <algorithm>
#include <limits>

#include "engine/physics/BoxCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(Checkpoint);

void Checkpoint::OnCreated() {
    _controller = GetObject().GetAbove<CheckpointController>();
    CheckpointController::OnRaceFinished.Add(*this, &Checkpoint::DisableVisual);
}

Engine::Pose Checkpoint::SpawnPoint() const {
    // Without a place of its own, the checkpoint itself is used.
    const Engine::Object& place = _spawnPoint ? *_spawnPoint : GetObject();
    return {place.Position(), place.Rotation()};
}

// Returns a distance, not a checkpoint: 0 inside a gate, and the largest float when there are no
// gates.
float Checkpoint::GetClosestCheckpoint(Engine::Vector3 position) const {
    float closest = std::numeric_limits<float>::max();
    for (const Engine::BoxCollider* gate : GetObject().GetAllBelow<Engine::BoxCollider>()) {
        const Engine::Vector3 half = gate->Size() * 0.5f;
        const Engine::Vector3 local = gate->GetObject().ToLocal(position) - gate->Center();
        // Clamping in the gate's own space finds the nearest point of a turned box too. With a
        // half size of 2 along X, a position at 5 is clamped to 2, which is 3 away if the gate
        // isn't scaled.
        const Engine::Vector3 nearest{std::clamp(local.X, -half.X, half.X),
                                      std::clamp(local.Y, -half.Y, half.Y),
                                      std::clamp(local.Z, -half.Z, half.Z)};
        closest = std::min(closest,
                           Distance(position, gate->GetObject().ToWorld(nearest + gate->Center())));
    }
    return closest;
}

void Checkpoint::DrawLines(Engine::WorldLines& lines) const {
    for (const Engine::BoxCollider* gate : GetObject().GetAllBelow<Engine::BoxCollider>())
        lines.AddBox({gate->GetObject().Position(), gate->GetObject().Rotation()}, gate->Box(),
                     Engine::LineColors::Red.WithAlpha(0.3f));
}

void Checkpoint::OnChildTriggerEnter(const Engine::Collider& collider) {
    const Engine::RigidBody* body = collider.Body();
    auto* bike = body ? body->GetObject().Get<Vehicle::BikeControllerComponent>() : nullptr;
    // Colliders without a race bike are ignored, and so are all of them when no controller was
    // found above.
    if (bike && _controller) _controller->CheckpointTriggered(bike->RacingVehicle(), *this);
}

}  // namespace Orvane::Race
