/*
 * Turns contacts into damage in two stages. TakeCollision filters a contact and queues one blow
 * for each contact point it uses; CheckDamageQueue takes a few blows out, has Apply dent the
 * meshes and Harm reach the parts, and closes the batch with Finalize. A new contact works the
 * queue off at once, while a lasting one waits for the physics step. Blows reach only what
 * OnStarted has gathered in the lists, and the centre measured there tells which way is inwards.
 */
#include "game/driving/damage/VehicleDamageController.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/render/LineColors.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Register.h"
#include "game/driving/controllers/VehicleController.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(VehicleDamageController);

namespace {

constexpr float KiloNewtons = 0.001f;   // in a newton
constexpr float LeastStrength = 1;      // of a blow that harms
constexpr float LeastSeverity = 0.02f;  // of a glancing one
constexpr float SeverityFactor = 0.3f;
constexpr float DentFactor = 0.01f;
constexpr float LightShare = 0.1f;  // of the vehicle's mass, up to which others are pushed aside

// Compares by address, so an empty entry matches a null item. FindMeshes may pass a null collider,
// where such a match merely sets null to null.
template <class T>
bool Holds(const std::vector<Engine::Ref<T>>& list, const T* item) {
    return std::ranges::any_of(list, [&](const auto& entry) { return entry.Get() == item; });
}

// Shortens without turning: a length of 100 with a cap of 50 is halved. A zero vector is not
// longer than a cap of 0 or more, so it comes back as it is and nothing is divided by zero.
Vector3 Capped(Vector3 vector, float length) {
    const float own = vector.Length();
    return own > length ? vector * (length / own) : vector;
}

}  // namespace

// Before any part that is loose from the start leaves its weight.
void VehicleDamageController::OnCreated() {
    _initialMass = Body().Mass;
}

// The order counts: FindColliders compares with the entries that FindMeshes made, and
// MeasureCenter needs the entries of both.
void VehicleDamageController::OnStarted() {
    FindMeshes();
    FindColliders();
    const Engine::Object& vehicle = GetObject();
    for (DetachableObject* part : vehicle.GetAllBelow<DetachableObject>())
        _detachableObjects.emplace_back(part);
    for (MoveableDO* part : vehicle.GetAllBelow<MoveableDO>(true))
        _moveObjects.emplace_back(part);
    for (DamageableObject* part : vehicle.GetAllBelow<DamageableObject>())
        _damageableObjects.push_back({.DamageableObject = part});
    MeasureCenter();
}

// Renderer and collider are both switched to the mesh of the new entry, so that what is seen and
// what is hit take the same dents.
void VehicleDamageController::FindMeshes() {
    for (Engine::MeshRenderer* renderer : GetObject().GetAllBelow<Engine::MeshRenderer>()) {
        Engine::Object& node = renderer->GetObject();
        const Engine::Share<Engine::Mesh> mesh = renderer->Mesh();
        if (!mesh || mesh->IsSkinned() || Holds(IgnoreDeformMeshes, renderer) || IsIgnored(node))
            continue;
        auto* collider = node.Get<Engine::MeshCollider>();
        // An ignored collider keeps its own mesh, while the renderer on the same object still
        // takes dents.
        if (Holds(IgnoreDeformColliders, collider)) collider = nullptr;
        DamageMeshData& entry = _damageableMeshes.emplace_back(node, *mesh, collider);
        renderer->SetMesh(entry.Mesh());
        if (collider) collider->SetMesh(entry.Mesh(), collider->Part());
    }
    // Only reported, since FindColliders may still add entries and parts can be harmed without any
    // mesh.
    if (_damageableMeshes.empty())
        Engine::Log::Error(
            "DeformMeshes not found (Maybe the 'Read/Write Enabled' checkbox is disabled)");
}

// Adds the colliders whose mesh no renderer brought in. Those that FindMeshes has switched over
// already hold an entry's mesh and are passed by, or they would be dented twice.
void VehicleDamageController::FindColliders() {
    // Only the entries from FindMeshes are compared, so two colliders that share a mesh of their
    // own get an entry each.
    const std::size_t seen = _damageableMeshes.size();
    for (Engine::MeshCollider* collider : GetObject().GetAllBelow<Engine::MeshCollider>()) {
        Engine::Object& node = collider->GetObject();
        const Engine::Share<Engine::Mesh> mesh = collider->Mesh();
        if (!mesh || Holds(IgnoreDeformColliders, collider) || IsIgnored(node)) continue;
        // begin() is asked for anew with each collider, because emplace_back below may move the
        // vector's storage.
        const bool isKnown =
            std::any_of(_damageableMeshes.begin(), _damageableMeshes.begin() + seen,
                        [&](const DamageMeshData& entry) { return entry.Mesh() == mesh; });
        if (!isKnown) _damageableMeshes.emplace_back(node, *mesh, collider);
    }
}

bool VehicleDamageController::IsIgnored(const Engine::Object& object) const {
    return std::ranges::any_of(
        IgnoreFindInChildsMeshesAndColliders,
        [&](const Engine::Ref<Engine::Object>& above) { return above && object.IsBelow(*above); });
}

// The plain mean of all vertices, so a mesh with 300 of them weighs three times as much as one
// with 100. It is kept in the vehicle's space and measured once, so it moves with the vehicle but
// not with later dents.
void VehicleDamageController::MeasureCenter() {
    Vector3 sum;
    std::size_t count = 0;
    for (const DamageMeshData& entry : _damageableMeshes) {
        for (const Vector3 vertex : entry.Mesh()->Positions)
            sum += GetObject().ToLocal(entry.Node()->ToWorld(vertex));
        count += entry.Mesh()->Positions.size();
    }
    // Without any vertices the centre stays as it was, instead of being divided by zero.
    if (count > 0) _localCenterPoint = sum / static_cast<float>(count);
}

void VehicleDamageController::OnPhysics() {
    CheckDamageQueue();
}

// An object without a VehicleController counts as local and so takes blows.
bool VehicleDamageController::IsLocal() const {
    const auto* vehicle = GetObject().Get<VehicleController>();
    return !vehicle || vehicle->IsLocalVehicle;
}

// Softens blows from light bodies. Against a vehicle of 1500 kg, a body of 60 kg has a ratio of
// 0.04 and a factor of 0.2. Above a ratio of 0.1 the factor jumps from about 0.32 to 1, which is
// also what static and kinematic obstacles get.
float VehicleDamageController::MassFactorOf(const Engine::RigidBody* other) const {
    if (!other || other->IsKinematic) return 1;
    const float ratio = other->Mass / Body().Mass;
    return ratio <= LightShare ? std::sqrt(ratio) : 1;
}

void VehicleDamageController::TakeCollision(const Engine::Contact& contact, bool isLasting) {
    // Tested before the points are added, so with the defaults a queue of 200 still takes one more
    // contact and can reach 203.
    if (static_cast<int>(_damageQueue.size()) > MaxDamageQueueCount || !IsLocal()) return;
    if (_isHeld || Engine::Time::GameTime() < _sparedUntil) return;
    const float speed = contact.RelativeVelocity.Length();
    // In kN s the impulse is of the same order as a speed in m/s, so the two can be compared:
    // 12000 N s become 12.
    const float impulse = std::min(contact.Impulse.Length() * KiloNewtons, MaxImpulseMagnitude);
    const float strength = isLasting ? std::max(speed, impulse) : speed;
    if (strength * DamageFactor <= LeastStrength) return;

    // Without points the count is 0 and the loop does not run, so the division by it below is
    // never reached.
    const std::size_t count =
        std::min(contact.Points.size(), static_cast<std::size_t>(MaxContactPoints));
    const float massFactor = MassFactorOf(contact.OtherBody);
    for (const Engine::ContactPoint& point : contact.Points.first(count)) {
        DamageData damage{.DamagePoint = point.Point,
                          .DamageForce = contact.RelativeVelocity,
                          .SurfaceNormal = point.Normal};
        // Replaces the whole blow, so the mass factor and the multiplier have to be set after it.
        if (isLasting) damage = LastingBlow(contact, point);
        damage.MassFactor = massFactor;
        damage.DamageMultiplier = 1 / static_cast<float>(count);
        _damageQueue.push_back(damage);
        if (EnableLogAndGizmo) Note(damage);
    }
    if (EnableLogAndGizmo)
        Engine::Log::Info(isLasting && speed <= impulse
                              ? fmt::format("impuls {}", impulse)
                              : fmt::format("relativeVelocity {}", speed));
    // Blows leave in the order they came, so lasting ones that still wait are worked off before
    // these, and they use up part of the same limit.
    if (!isLasting) CheckDamageQueue();
}

void VehicleDamageController::Note(const DamageData& damage) {
    constexpr std::size_t Most = 20;
    if (_notedBlows.size() == Most) _notedBlows.pop_front();
    _notedBlows.push_back(damage);
}

void VehicleDamageController::DrawLines(Engine::WorldLines& lines) const {
    using namespace Engine::LineColors;
    if (!EnableLogAndGizmo) return;
    for (const DamageData& blow : _notedBlows) {
        lines.AddSphere(blow.DamagePoint, 0.1f, Red);
        lines.AddLine(blow.DamagePoint, blow.DamagePoint + blow.DamageForce, Yellow);
        lines.AddLine(blow.DamagePoint, blow.DamagePoint + blow.SurfaceNormal * 0.1f, Blue);
    }
}

// By what presses or by what rubs, whichever is more; always into the vehicle.
DamageData VehicleDamageController::LastingBlow(const Engine::Contact& contact,
                                                const Engine::ContactPoint& point) const {
    const float speed = contact.RelativeVelocity.Length();
    const Vector3 impulse = Capped(contact.Impulse * KiloNewtons, MaxImpulseMagnitude);
    DamageData damage{.DamagePoint = point.Point};
    // The normal is set to the direction of the impulse itself, so Apply finds a facing of 1 and a
    // pressing blow is not weakened by its angle to the surface.
    if (impulse.Length() > speed) {
        damage.DamageForce = impulse;
        damage.SurfaceNormal = impulse.Normalized();
    } else if (speed > impulse.Length()) {
        damage.DamageForce = contact.RelativeVelocity;
        damage.SurfaceNormal = point.Normal;
    }
    // A positive product means that the force points away from the centre: 2 m to the right of it,
    // a force of 5 to the right gives 10 and is turned to the left. Force and normal turn
    // together, which leaves the facing in Apply unchanged.
    if (Dot(damage.DamageForce, point.Point - CenterPoint()) <= 0) return damage;
    damage.DamageForce = -damage.DamageForce;
    damage.SurfaceNormal = -damage.SurfaceNormal;
    return damage;
}

// Takes at most MaxContactPoints blows in a call, to spread a burst of contacts over several
// steps; the rest stay queued.
void VehicleDamageController::CheckDamageQueue() {
    for (int i = 0; i < MaxContactPoints && !_damageQueue.empty(); ++i) {
        // Copied, since pop_front destroys the element and Apply still needs it.
        const DamageData damage = _damageQueue.front();
        _damageQueue.pop_front();
        Apply(damage);
    }
    // The flag is taken down as it is read, so a batch is finalised once, and not at all if each
    // of its blows was too weak.
    if (std::exchange(_needFinalizeInThisFrame, false)) Finalize();
}

void VehicleDamageController::Apply(const DamageData& damage) {
    const Vector3 force = Capped(damage.DamageForce, MaxCollisionMagnitude);
    const Vector3 direction = force.Normalized();
    const Vector3 toCenter = (CenterPoint() - damage.DamagePoint).Normalized();
    const float facing = std::clamp(Dot(damage.SurfaceNormal, direction), 0.0f, 1.0f);
    // A blow square to the surface and straight at the centre gives 1 * (1 + 1) * 0.3 = 0.6, the
    // most there is. One that passes at a right angle to the centre gives 0.3, and one straight
    // away from it gives 0 and is dropped below.
    const float severity = facing * (Dot(direction, toCenter) + 1) * SeverityFactor;
    if (severity <= LeastSeverity) return;

    const float hit = force.Length() * DamageFactor * damage.MassFactor;
    // With the defaults and a severity of 0.6, a hit of 50 m/s pushes by 50 * 0.6 * 0.01 * 0.3 =
    // 0.09. The radius follows the strength alone and not the severity: 25 m/s reach 3 * 25 / 50 =
    // 1.5 m.
    const DentForm dent{.Point = damage.DamagePoint,
                        .Push = force * (DamageFactor * severity * DentFactor * DeformMultiplier),
                        .Radius = MaxDeformRadiusInMaxMag * hit / MaxCollisionMagnitude,
                        .Falloff = DamageDistanceCurve,
                        .NoiseSize = UseNoise ? NoiseSize : 0};
    for (DamageMeshData& mesh : _damageableMeshes)
        mesh.Dent(dent);
    Harm(damage, dent, hit * severity);
    // Listeners hear only of blows that passed the severity test, and they hear of them before
    // Finalize has run.
    OnDamageAction.Raise(damage);
    _needFinalizeInThisFrame = true;
}

void VehicleDamageController::Harm(const DamageData& damage, const DentForm& dent, float hit) {
    const float squaredRadius = dent.Radius * dent.Radius;
    // How much of the blow arrives there.
    const auto shareAt = [&](const Engine::Object& object, Vector3 point) {
        // Both distances stay squared, so the curve is read at the squared share of the radius:
        // halfway out that is 0.25, where a straight fall from 1 to 0 still gives 0.75. A radius
        // of 0 lets nothing through, so it never divides.
        const float distance = (object.ToWorld(point) - dent.Point).SquaredLength();
        return distance < squaredRadius ? dent.Falloff.At(distance / squaredRadius) : 0;
    };
    for (DamageableObjectData& entry : _damageableObjects) {
        const DamageableObject* part = entry.DamageableObject.Get();
        if (!part || part->IsDead()) continue;
        const float share = shareAt(part->GetObject(), part->LocalCenterPoint());
        // The multiplier counts only here: with three contact points each blow offers a part a
        // third of its damage, while dents and the force on detachable parts are not divided.
        entry.TrySetMaxDamage(hit * share * damage.DamageMultiplier);
    }
    for (const Engine::Ref<MoveableDO>& part : _moveObjects) {
        if (!part || part->IsDead()) continue;
        const Engine::Object& object = part->GetObject();
        const float share = shareAt(object, part->LocalCenterPoint());
        if (share > 0) part->MoveObject(object.Rotation().Inverse() * dent.Push * share);
    }
    for (const Engine::Ref<DetachableObject>& part : _detachableObjects) {
        if (!part) continue;
        // Each check point within reach passes on its own force, so one blow can count several
        // times for a part. A part without such points gets none.
        for (const Vector3 point : part->DamageCheckPoints)
            if (const float share = shareAt(part->GetObject(), point); share > 0)
                part->SetDamageForce(hit * share);
    }
}

// Runs once for a batch, so that three blows in one step cost one closing pass over meshes and
// parts and not three.
void VehicleDamageController::Finalize() {
    for (DamageMeshData& mesh : _damageableMeshes)
        mesh.Finalize(CalculateNormals);
    for (DamageableObjectData& part : _damageableObjects)
        part.ApplyDamage();
}

// Copied one by one, so a setting that is added to the class needs a line here too, or the copy
// keeps its own value.
void VehicleDamageController::CopySettings(const VehicleDamageController& other) {
    DamageFactor = other.DamageFactor;
    MaxCollisionMagnitude = other.MaxCollisionMagnitude;
    MaxImpulseMagnitude = other.MaxImpulseMagnitude;
    MaxDeformRadiusInMaxMag = other.MaxDeformRadiusInMaxMag;
    DamageDistanceCurve = other.DamageDistanceCurve;
    DeformMultiplier = other.DeformMultiplier;
    UseNoise = other.UseNoise;
    CalculateNormals = other.CalculateNormals;
    NoiseSize = other.NoiseSize;
    MaxContactPoints = other.MaxContactPoints;
    MaxDamageQueueCount = other.MaxDamageQueueCount;
    MoveCarWhileRestoring = other.MoveCarWhileRestoring;
    SmoothMeshRestore = other.SmoothMeshRestore;
    SmoothRestoreSpeed = other.SmoothRestoreSpeed;
    SmoothRestoreCurve = other.SmoothRestoreCurve;
}

// What it has lost goes with it.
void VehicleDamageController::OnDestroyed() {
    for (const Engine::Ref<DetachableObject>& part : _detachableObjects)
        if (part && part->IsDetached()) part->GetObject().Destroy();
}

}  // namespace Zelvic
