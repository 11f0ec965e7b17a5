#pragma once

#include <deque>
#include <limits>
#include <vector>

#include "engine/base/Random.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"
#include "game/driving/controllers/VehicleController.h"

namespace Zelvic {

/// What flies where a vehicle hits something so hard.
struct CollisionParticles {
    Engine::Ref<Engine::ParticleSystem> Particles;  // none where nothing flies
    int CollisionLayer = 0;                         // 1 << layer for each that it counts for
    float MinMagnitudeCollision = 0;                // m/s
    float MaxMagnitudeCollision = std::numeric_limits<float>::infinity();

    BOOST_DESCRIBE_CLASS(CollisionParticles, (),
                         (Particles, CollisionLayer, MinMagnitudeCollision, MaxMagnitudeCollision),
                         (), ())
};

/// On a vehicle or below it: smoke and dust behind its wheels, the marks they leave, and what flies
/// where it hits something.
class VehicleVFX : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"DefaultCollisionParticles",
                                                    "CollisionParticlesList", "TrailRef"};
    /// After the wheels, before what draws the trails.
    static constexpr int Order = -5;

    float MinTimeBetweenCollisions = 0.1f;  // s
    Engine::Ref<Engine::ParticleSystem> DefaultCollisionParticles;
    std::vector<CollisionParticles> CollisionParticlesList;
    bool AlwaysEmitWheelTrail = false;  // of the driven wheels
    float SlipEffectShare = 1;          // of what a car's tyres raise
    Engine::Ref<Engine::TrailRenderer> TrailRef;

    void OnCreated() override;
    void OnLate() override;
    void OnDestroyed() override;

protected:
    virtual Engine::ParticleSystem* GetParticlesForCollision(int layer, float magnitude) const;
    VehicleController* Vehicle() const { return _vehicle.Get(); }

private:
    /// A mark that fades on the ground until it can be drawn with again.
    struct FadingTrail {
        Engine::Ref<Engine::TrailRenderer> Trail;
        double FreeAt = 0;  // s
    };

    void EmitGround(const Wheel& wheel, float share);
    void UpdateTrail(std::size_t wheel, bool isDrawn);
    Engine::TrailRenderer* GetTrail(Engine::Vector3 place);
    void ResetAllTrails();
    void CollisionStay(VehicleController& vehicle, const Engine::Contact& contact);
    void PlayCollisionParticles(VehicleController& vehicle, const Engine::Contact& contact);
    /// False on a hard ground, which has none.
    bool RaiseDust(const Engine::Contact& contact);

    Engine::Ref<VehicleController> _vehicle;
    std::vector<Engine::Ref<Engine::TrailRenderer>> _activeTrails;  // one a wheel, or none
    std::deque<FadingTrail> _freeTrails;
    Engine::Ref<Engine::Object> _parentForEffects;
    double _lastCollisionTime = -1;  // s
    Engine::Random _random{1};       // its own, so that a race draws the same numbers without it

    BOOST_DESCRIBE_CLASS(VehicleVFX, (Component),
                         (MinTimeBetweenCollisions, DefaultCollisionParticles,
                          CollisionParticlesList, AlwaysEmitWheelTrail, SlipEffectShare, TrailRef),
                         (), ())
};

}  // namespace Zelvic
