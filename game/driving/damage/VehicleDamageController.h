#pragma once

#include <deque>
#include <vector>

#include "engine/base/Latest.h"
#include "engine/physics/Contact.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/RigidBody.h"
#include "engine/render/IDrawsLines.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Object.h"
#include "game/driving/damage/DamageData.h"
#include "game/driving/damage/DamageMeshData.h"
#include "game/driving/damage/DamageableObjectData.h"
#include "game/driving/damage/DetachableObject.h"
#include "game/driving/damage/MoveableDO.h"

namespace Zelvic {

/// On a vehicle's own object: turns what hits it into dents, broken parts and loose ones, and
/// repairs them all. A vehicle without one takes no harm.
class VehicleDamageController : public Engine::Component,
                                public Engine::IContactListener,
                                public Engine::IDrawsLines {
public:
    float DamageFactor = 1;
    float MaxCollisionMagnitude = 50;   // m/s of the hardest hit
    float MaxImpulseMagnitude = 35;     // kN s
    float MaxDeformRadiusInMaxMag = 3;  // m around the hardest hit
    float DeformMultiplier = 0.3f;
    Engine::Curve DamageDistanceCurve = Engine::Curve::Straight(0, 1, 1, 0);
    int MaxContactPoints = 3;  // of one collision, and in one physics step
    int MaxDamageQueueCount = 200;
    bool UseNoise = true;
    int NoiseSize = 10;
    bool CalculateNormals = true;
    bool EnableLogAndGizmo = false;  // a line of the log and a mark for each of the last blows

    bool MoveCarWhileRestoring = true;  // up, and upright
    bool SmoothMeshRestore = true;      // in view instead of at once
    Engine::Curve SmoothRestoreCurve{
        {{0, 0}, {0.2f, -0.1f}, {0.5f, 0.38f}, {0.6f, 1}, {0.75f, 1.22f}, {1, 1}}};
    float SmoothRestoreSpeed = 2;  // each second

    // What never changes its form.
    std::vector<Engine::Ref<Engine::MeshRenderer>> IgnoreDeformMeshes;
    std::vector<Engine::Ref<Engine::MeshCollider>> IgnoreDeformColliders;
    std::vector<Engine::Ref<Engine::Object>> IgnoreFindInChildsMeshesAndColliders;

    /// The middle of all that can take dents, in the world.
    Engine::Vector3 CenterPoint() const { return GetObject().ToWorld(_localCenterPoint); }

    void TakeCollision(const Engine::Contact& contact, bool isLasting);
    void CheckDamageQueue();
    void RestoreCar();
    /// All but the lists of what never changes its form.
    void CopySettings(const VehicleDamageController& other);

    Engine::Signal<const DamageData&> OnDamageAction;
    Engine::Signal<> OnRestoreAction;

    void OnCreated() override;
    void OnStarted() override;
    void OnPhysics() override;
    void OnDisabled() override;
    void OnDestroyed() override;
    void OnContactBegan(const Engine::Contact& contact) override { TakeCollision(contact, false); }
    void OnContactStayed(const Engine::Contact& contact) override { TakeCollision(contact, true); }
    void DrawLines(Engine::WorldLines& lines) const override;

private:
    void FindMeshes();
    void FindColliders();
    bool IsIgnored(const Engine::Object& object) const;
    void MeasureCenter();

    Engine::RigidBody& Body() const { return *GetObject().Get<Engine::RigidBody>(); }
    bool IsLocal() const;
    float MassFactorOf(const Engine::RigidBody* other) const;
    void Note(const DamageData& damage);
    DamageData LastingBlow(const Engine::Contact& contact, const Engine::ContactPoint& point) const;
    void Apply(const DamageData& damage);
    void Harm(const DamageData& damage, const DentForm& dent, float hit);
    void Finalize();

    void RestoreAtOnce();
    Engine::Task<> RestoreSmoothly();
    Engine::Task<> LiftUpright(Engine::Latest::Run run);
    Engine::Pose UprightPlace() const;
    void RestoreHealth();
    void GiveBodyBack();

    std::vector<DamageMeshData> _damageableMeshes;
    std::vector<Engine::Ref<DetachableObject>> _detachableObjects;
    std::vector<DamageableObjectData> _damageableObjects;
    std::vector<Engine::Ref<MoveableDO>> _moveObjects;
    Engine::Vector3 _localCenterPoint;
    std::deque<DamageData> _damageQueue;
    std::deque<DamageData> _notedBlows;
    float _initialMass = 0;  // kg, with all its parts
    bool _needFinalizeInThisFrame = false;
    Engine::Latest _restoring{*this};
    bool _isHeld = false;     // by a repair
    double _sparedUntil = 0;  // s, while it is set down again

    BOOST_DESCRIBE_CLASS(VehicleDamageController, (Component),
                         (DamageFactor, MaxCollisionMagnitude, MaxImpulseMagnitude,
                          MaxDeformRadiusInMaxMag, DeformMultiplier, DamageDistanceCurve,
                          MaxContactPoints, MaxDamageQueueCount, UseNoise, NoiseSize,
                          CalculateNormals, EnableLogAndGizmo, MoveCarWhileRestoring,
                          SmoothMeshRestore, SmoothRestoreCurve, SmoothRestoreSpeed,
                          IgnoreDeformMeshes, IgnoreDeformColliders,
                          IgnoreFindInChildsMeshesAndColliders, RestoreCar),
                         (), ())
};

}  // namespace Zelvic
