#pragma once

#include <optional>
#include <vector>

#include "engine/base/Gradient.h"
#include "engine/base/Random.h"
#include "engine/render/DrawList.h"
#include "engine/render/DrawnPart.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Throws small pictures into the air: smoke, spray, sparks, confetti. They stay in the world when
/// their system moves, so one system can serve every wheel. Lengths are metres, or canvas units
/// below a canvas.
class ParticleSystem : public Component, public DrawnPart, public ICanvasPart {
public:
    /// Pairs are a least and a most, and each particle gets something between.
    Share<Engine::Material> Material;  // of Surface::Particle; none is a soft dot
    float Duration = 5;                // seconds in which it throws; then it stops or begins again
    bool IsLooping = true;
    bool PlaysAtStart = true;
    float Rate = 10;  // particles a second
    int Burst = 0;    // at once when it begins
    Vector2 StartLifetime{1, 1};
    Vector2 StartSpeed{1, 1};  // along the object's forward direction
    Vector2 StartSize{0.2f, 0.2f};
    float EndSize = 1;   // times the first size
    float Spread = 20;   // degrees off the direction
    float Radius = 0;    // around the object, where they begin
    float Carried = 0;   // share of the system's own speed that they take along
    float Fall = 0;      // metres per second and second
    float Drag = 0;      // share of the speed that is lost in a second
    Vector2 Spin{0, 0};  // degrees a second
    float Stretch = 0;   // seconds of flight that a particle is drawn out to, for sparks and rain
    bool StandsOnGround = false;  // grows upwards: the ground would cut off a cloud in its middle
    Gradient Colors;              // over a particle's life
    int MostParticles = 300;

    /// With every system below it. One that has ended begins anew.
    void Play();
    /// What is in the air flies on.
    void Stop();
    bool IsPlaying() const { return _isPlaying; }

    struct Particle {
        Vector3 Position;  // in the world
        Vector3 Velocity;
        float Size = 1;
        float Lifetime = 1;  // seconds
        Color Color;         // times that of Colors
    };
    void Emit(const Particle& particle);
    /// One, as it throws them itself.
    void Emit() { Throw(0); }
    std::size_t CountFlying() const { return _flying.size(); }

    void OnStarted() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLate() override;
    void Prepare() override;
    void AddTo(DrawList& list, const Matrix4& toCanvas, float opacity, int clip) const override;

private:
    struct Flying : Particle {
        float Age = 0;
        float Angle = 0;  // degrees
        float Turn = 0;
    };
    /// From where the system was then.
    void Throw(float secondsAgo);
    void Advance(float seconds);
    Color ColorOf(const Flying& particle) const;
    float SizeOf(const Flying& particle) const;
    float Between(Vector2 range) { return _random.Float(range.X, range.Y); }

    std::vector<Flying> _flying;
    Random _random{1};  // its own, so that a race draws the same numbers with and without effects
    std::optional<Vector3> _place;  // in the last frame
    Vector3 _velocity;              // of the system, m/s
    float _time = 0;                // since it began to throw
    float _owed = 0;                // particles
    bool _isPlaying = false;
    mutable bool _isOnCanvas = false;

    BOOST_DESCRIBE_CLASS(ParticleSystem, (Component),
                         (Material, Duration, IsLooping, PlaysAtStart, Rate, Burst, StartLifetime,
                          StartSpeed, StartSize, EndSize, Spread, Radius, Carried, Fall, Drag, Spin,
                          Stretch, StandsOnGround, Colors, MostParticles, Play, Stop),
                         (), ())
};

}  // namespace Engine
