/*
 * Throws, moves and draws small flying pictures. OnLate first advances what is in the air, then
 * measures the system's own velocity and throws as many new particles as time has made due; Throw
 * works out their start and Emit admits them to _flying. From there Prepare adds them to the
 * world's effects, or AddTo to a canvas's draw list, after which _isOnCanvas keeps Prepare from
 * drawing them too. Particles are kept in world space, so they don't follow the object once
 * thrown.
 */
#include "engine/render/ParticleSystem.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/Detail.h"
#include "engine/render/Display.h"
#include "engine/render/EffectMaterials.h"
#include "engine/render/World.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(ParticleSystem);

constexpr float FastestMove = 150;  // m/s; more is a jump to another place

/// What is drawn out gets thinner where it would fly into the lens and fill the picture.
float Width(Vector3 viewer, Vector3 middle, Vector3 drawnOut) {
    constexpr float Gone = 0.5f, Whole = 2.5f;  // m
    // drawnOut is half of the whole length, so -1 and 1 are the two ends, and nearest is the point
    // of that line closest to the viewer. At a distance of 1.5 m the width is (1.5 - 0.5) / 2 =
    // 0.5. drawnOut must not be zero; Prepare asks only for long particles.
    const float along = Dot(viewer - middle, drawnOut) / drawnOut.SquaredLength();
    const Vector3 nearest = middle + drawnOut * std::clamp(along, -1.0f, 1.0f);
    return std::clamp((Distance(viewer, nearest) - Gone) / (Whole - Gone), 0.0f, 1.0f);
}

}  // namespace

// Also starts the systems below. One that is already playing keeps its time and what it owes. The
// burst isn't thrown here but becomes a debt that OnLate pays: a Burst of 20 with a ParticleShare
// of 0.5 makes 10 particles.
void ParticleSystem::Play() {
    for (ParticleSystem* system : GetObject().GetAllBelow<ParticleSystem>()) {
        if (system->_isPlaying) continue;
        system->_isPlaying = true;
        system->_time = 0;
        system->_owed = float(system->Burst) * Detail::Current().ParticleShare;
    }
}

// Only ends the throwing; what is in the air flies on until its lifetime is over.
void ParticleSystem::Stop() {
    for (ParticleSystem* system : GetObject().GetAllBelow<ParticleSystem>(true))
        system->_isPlaying = false;
}

void ParticleSystem::Emit(const Particle& particle) {
    if (!IsWorking()) return;
    // Refusing a lifetime of 0 or less also keeps ColorOf and SizeOf from dividing by zero.
    if (_flying.size() >= std::size_t(std::max(MostParticles, 0)) || particle.Lifetime <= 0) return;
    Flying flying{particle};
    flying.Angle = Spin == Vector2() ? 0 : _random.Float(0, 360);
    flying.Turn = Between(Spin);
    _flying.push_back(flying);
}

void ParticleSystem::OnStarted() {
    if (PlaysAtStart) Play();
}

void ParticleSystem::OnEnabled() {
    Join();
}

void ParticleSystem::OnDisabled() {
    Leave();
    _flying.clear();
    // Without this, the way between the old place and the new one would count as movement in the
    // first frame after enabling.
    _place = std::nullopt;
    _isOnCanvas = false;
}

void ParticleSystem::OnLate() {
    const float seconds = Time::FrameTime();
    // Comes before the throwing, so that new particles aren't moved by this frame twice: Throw
    // already places them as far along as they should be.
    Advance(seconds);
    const Vector3 place = GetObject().Position();
    // In the first frame there is no earlier place, so the way is zero.
    const Vector3 way = place - std::exchange(_place, place).value_or(place);
    _velocity = seconds > 0 ? way / seconds : Vector3();
    if (_velocity.Length() > FastestMove) _velocity = {};
    if (!_isPlaying) return;
    _time += seconds;
    // The fraction is carried over to the next frame. With a Rate of 50, a full share and 0.05 s,
    // 2.5 are owed: two are thrown, 0.05 s and 0.03 s ago, and 0.5 remains.
    _owed += Rate * seconds * Detail::Current().ParticleShare;
    // All along the way of this frame, or a fast system would leave heaps with gaps between them.
    for (const float all = _owed; _owed >= 1; --_owed)
        Throw(seconds * _owed / all);
    if (_time < Duration) return;
    // Has to be cleared before Play, which passes over systems that are still playing. Starting
    // again brings a new burst.
    _isPlaying = false;
    if (IsLooping) Play();
}

void ParticleSystem::Throw(float secondsAgo) {
    const Object& object = GetObject();
    const float angle = _random.Float(0, 360) * RadiansPerDegree;
    const float away = std::sqrt(_random.Float(0, 1));  // even over the disc
    // The same away sets both the direction and the starting point: with a Spread of 30 and away
    // at 0.5, a particle leaves at 15 degrees from halfway out to Radius.
    const float off = Spread * RadiansPerDegree * away;
    const Vector3 aside{std::cos(angle), std::sin(angle), 0};
    const Vector3 way = aside * std::sin(off) + Vector3::Forward * std::cos(off);
    const Matrix4& world = object.WorldMatrix();
    const float scale = world.Column(0).Length();
    Vector3 thrown = object.Rotation() * way * (Between(StartSpeed) * scale);
    if (StandsOnGround) thrown.Y = std::abs(thrown.Y);  // off it, never into it
    const Vector3 velocity = thrown + _velocity * Carried;
    const Vector3 begin = world.TransformPoint(aside * (Radius * away));
    // begin belongs to where the system is now. Back then it was _velocity * secondsAgo behind,
    // and the particle has since flown velocity * secondsAgo. At 10 m/s, one that is left standing
    // 0.05 s ago lies 0.5 m back.
    Emit({.Position = begin + (velocity - _velocity) * secondsAgo,
          .Velocity = velocity,
          .Size = Between(StartSize) * scale,
          .Lifetime = Between(StartLifetime)});
}

void ParticleSystem::Advance(float seconds) {
    if (_flying.empty()) return;
    // Drag is the share of speed lost in a second, whatever the frame rate: at 0.5, two steps of
    // half a second keep 0.707 each, together 0.5.
    const float kept = std::pow(std::clamp(1 - Drag, 0.0f, 1.0f), seconds);
    const float fall = Fall * seconds * GetObject().WorldMatrix().Column(1).Length();
    for (Flying& particle : _flying) {
        particle.Age += seconds;
        particle.Velocity *= kept;
        particle.Velocity.Y -= fall;
        particle.Position += particle.Velocity * seconds;
        particle.Angle += particle.Turn * seconds;
    }
    std::erase_if(_flying,
                  [](const Flying& particle) { return particle.Age >= particle.Lifetime; });
}

Color ParticleSystem::ColorOf(const Flying& particle) const {
    return Colors.At(particle.Age / particle.Lifetime) * particle.Color;
}

// EndSize is a multiple of the first size: a Size of 2 with an EndSize of 3 is 4 at half its life.
float ParticleSystem::SizeOf(const Flying& particle) const {
    return particle.Size * (1 + (EndSize - 1) * particle.Age / particle.Lifetime);
}

void ParticleSystem::Prepare() {
    if (_flying.empty() || _isOnCanvas) return;
    Effects& effects = World::Main().Effects;
    effects.Begin(Material ? Material : ParticleMaterial(), GetObject().Layer());
    const Camera* const camera = Camera::Main();
    const Vector3 viewer = camera ? camera->GetObject().Position() : Vector3();
    for (const Flying& particle : _flying) {
        const PackedColor tint = ColorOf(particle);
        const float half = SizeOf(particle) * 0.5f;
        // Raised by half its size, so that the lower edge rests on the particle's position.
        const Vector3 middle = particle.Position + Vector3::Up * (StandsOnGround ? half : 0);
        // What is drawn out lies along its way and turns its broad side to the viewer.
        const Vector3 drawnOut = particle.Velocity * (Stretch * 0.5f);
        // With a velocity of 10 and a Stretch of 0.1, drawnOut is 0.5 long; a particle of size 0.4
        // has a half of 0.2 and so counts as long.
        const bool isLong = drawnOut.SquaredLength() > half * half;
        const Vector3 side = isLong ? Cross(drawnOut, viewer - middle).Normalized() *
                                          (half * Width(viewer, middle, drawnOut))
                                    : Vector3();
        const float turn = particle.Angle * RadiansPerDegree;
        const Vector2 right =
            isLong ? Vector2() : Vector2{std::cos(turn) * half, std::sin(turn) * half};
        const Vector2 up{-right.Y, right.X};
        // A long particle gets its width from side, in the world, and has no Offset. For the
        // others side is zero, and Offset carries the turned square.
        const auto corner = [&](float x, float y) {
            return EffectVertex{.Position = middle + drawnOut * y + side * x,
                                .TexCoord = {x * 0.5f + 0.5f, 0.5f - y * 0.5f},
                                .Tint = tint,
                                .Offset = right * x + up * y};
        };
        effects.AddQuad({corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)});
    }
}

void ParticleSystem::AddTo(DrawList& list, const Matrix4& toCanvas, float opacity, int clip) const {
    _isOnCanvas = true;
    const Share<Engine::Material>& material = Material ? Material : ParticleMaterial();
    const float softness = material->Number("_Softness");
    const DrawBatch look{.Texture = Display::Textures().Of(material->ColorPicture(), true),
                         .Clip = clip};
    // Positions are in the world while toCanvas starts from the object's own space, so they first
    // go back through the object's matrix.
    const Matrix4 fromWorld = toCanvas * GetObject().WorldMatrix().InversePose();
    const float scale = fromWorld.Column(0).Length();
    for (const Flying& particle : _flying) {
        Color color = ColorOf(particle);
        color.A *= opacity;
        const Vector3 middle = fromWorld.TransformPoint(particle.Position);
        const float half = SizeOf(particle) * 0.5f * scale;
        const float turn = particle.Angle * RadiansPerDegree;
        const Vector3 right = Vector3(std::cos(turn), std::sin(turn), 0) * half;
        const Vector3 up{-right.Y, right.X, 0};
        // A soft one is a round box that fades over all of its radius; a hard one reaches a pixel
        // further, for its smooth edge.
        const float reach = softness > 0 || half <= 0 ? 1 : (half + 1) / half;
        const DrawEdge edge =
            softness > 0 ? DrawEdge{{}, Vector2(half, half) * 0.5f, half * 0.5f, half * softness}
                         : DrawEdge{{}, {half, half}, 0, 0};
        const auto corner = [&](float x, float y) {
            DrawVertex vertex;
            vertex.Position = middle + (right * x + up * y) * reach;
            vertex.TexCoord = {x * 0.5f + 0.5f, 0.5f - y * 0.5f};
            vertex.Tint = color;
            vertex.Edge = edge;
            // Grows with reach as the position does, so the edge itself stays at half and only the
            // quad around it gets larger.
            vertex.Edge.FromCenter = Vector2(x, y) * (half * reach);
            return vertex;
        };
        list.AddQuad({corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)}, look);
    }
}

}  // namespace Engine
