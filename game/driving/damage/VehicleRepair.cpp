/*
 * Repairs a vehicle at once or in view. The smooth way lifts the body, brings back the parts one
 * after another, straightens the meshes over several frames and ends in RestoreHealth, which both
 * ways share. Since it waits in between, it checks after each wait whether a newer repair or a
 * disabling has outdated its run, and then stops. While _isHeld is set the body is kinematic and
 * takes no blows; GiveBodyBack ends that.
 */
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "game/driving/damage/VehicleDamageController.h"

using Engine::Vector3;

// How VehicleDamageController repairs a vehicle.
namespace Zelvic {
namespace {

constexpr float LiftHeight = 1;              // m
constexpr float LiftSpeed = 2;               // times that of the whole repair
constexpr double SecondsOfLanding = 1;       // from there, which must not dent it anew
constexpr float SecondsBetweenParts = 0.1f;  // that come back from the road

}  // namespace

// Dropping the old run first keeps two repairs from working on the same parts. The signal at the
// end does not wait for a smooth repair to finish.
void VehicleDamageController::RestoreCar() {
    _restoring.Drop();
    if (SmoothMeshRestore) {
        RestoreSmoothly().Forget("Repair");
    } else {
        RestoreAtOnce();
    }
    OnRestoreAction.Raise();
}

// Keeps only the heading: a vehicle on its roof that faces 90 degrees comes back level, still
// facing 90.
Engine::Pose VehicleDamageController::UprightPlace() const {
    const Engine::Pose place = Body().Place();
    return {place.Position + Vector3::Up * LiftHeight,
            Engine::Quaternion::Euler(0, place.Rotation.EulerAngles().Y, 0)};
}

void VehicleDamageController::RestoreAtOnce() {
    GiveBodyBack();
    if (MoveCarWhileRestoring) Body().SetPlace(UprightPlace());
    // First, since parts that are loose from the start take their weight off again.
    Body().Mass = _initialMass;
    for (const Engine::Ref<DetachableObject>& part : _detachableObjects)
        if (part) part->RestoreObject();
    RestoreHealth();
}

void VehicleDamageController::RestoreHealth() {
    // Blows from before the repair would otherwise dent the mended vehicle in the next step.
    _damageQueue.clear();
    if (MoveCarWhileRestoring) _sparedUntil = Engine::Time::GameTime() + SecondsOfLanding;
    for (DamageMeshData& mesh : _damageableMeshes)
        mesh.Restore();
    for (DamageableObjectData& part : _damageableObjects) {
        part.Damage = 0;
        if (part.DamageableObject) part.DamageableObject->RestoreObject();
    }
    for (const Engine::Ref<MoveableDO>& part : _moveObjects)
        if (part) part->RestoreObject();
}

Engine::Task<> VehicleDamageController::RestoreSmoothly() {
    const Engine::Latest::Run run = _restoring.Begin();
    Engine::RigidBody& body = Body();
    body.Mass = _initialMass;
    body.SetVelocity({});
    body.SetAngularVelocity({});
    if (MoveCarWhileRestoring) co_await LiftUpright(run);
    if (run.IsOutdated()) co_return;

    for (const Engine::Ref<DetachableObject>& part : _detachableObjects) {
        // Only parts that are off cost time: four of them take 0.4 s, those still in place none.
        if (part && part->IsDetached()) co_await Engine::GameDelay(SecondsBetweenParts);
        if (run.IsOutdated()) co_return;
        if (part) part->RestoreObject();
    }
    for (const Engine::Ref<MoveableDO>& part : _moveObjects)
        if (part) part->RestoreObject();

    // A copy of the dented form, so that each frame blends from the same start and not from the
    // result of the frame before.
    std::vector<std::vector<Vector3>> dented;
    for (const DamageMeshData& mesh : _damageableMeshes)
        dented.push_back(mesh.Mesh()->Positions);
    // At a speed of 2 this takes about half a second. The last step may pass 1, and RestoreHealth
    // then restores the meshes outright.
    for (float time = 0; time < 1;) {
        time += Engine::Time::FrameTime() * SmoothRestoreSpeed;
        const float share = SmoothRestoreCurve.At(time);
        for (std::size_t i = 0; i < dented.size(); ++i)
            _damageableMeshes[i].Straighten(dented[i], share);
        co_await Engine::NextFrame();
        if (run.IsOutdated()) co_return;
    }
    // Sets the time of sparing before the body is let go, so no contact of the landing falls
    // between the two.
    RestoreHealth();
    GiveBodyBack();
}

Engine::Task<> VehicleDamageController::LiftUpright(Engine::Latest::Run run) {
    Body().IsKinematic = _isHeld = true;
    const Engine::Pose from = Body().Place();
    const Engine::Pose to = UprightPlace();
    for (float time = 0; time < 1;) {
        time += Engine::Time::PhysicsStep * SmoothRestoreSpeed * LiftSpeed;
        // Capped so that the last step ends exactly at the upright place.
        const float share = std::min(time, 1.0f);
        Body().MoveTo(
            {Lerp(from.Position, to.Position, share), Slerp(from.Rotation, to.Rotation, share)});
        co_await Engine::NextPhysicsStep();
        if (run.IsOutdated()) co_return;
    }
}

void VehicleDamageController::GiveBodyBack() {
    // Only a body that a repair has made kinematic is changed back; one that was not held is left
    // alone.
    if (std::exchange(_isHeld, false)) Body().IsKinematic = false;
}

// A repair that is broken off must not leave it hanging in the air.
void VehicleDamageController::OnDisabled() {
    _restoring.Drop();
    // Body() does not check for a missing body, so this has to be asked first.
    if (GetObject().Get<Engine::RigidBody>()) GiveBodyBack();
}

}  // namespace Zelvic
