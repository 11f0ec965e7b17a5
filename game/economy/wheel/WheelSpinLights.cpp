/*
 * Draws a beam and a ring of lamp glows into the shared effects. OnFrame only moves the chase on
 * by the wheel's speed; Prepare builds the quads anew, beam first, and each lamp takes its
 * brightness from that one phase.
 */
#include "game/economy/wheel/WheelSpinLights.h"

#include <cmath>
#include <numbers>

#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"

namespace Orvane::WheelSpin {

REGISTER_COMPONENT(WheelSpinLights);

using Engine::Color;
using Engine::Effects;
using Engine::Vector2;
using Engine::Vector3;

namespace {

// As on the stage's model.
constexpr int Lamps = 36;
constexpr float RingRadius = 3.4f, LampHeight = 0.1f;  // m
constexpr int LampsBehindCard = Lamps / 6;

// Has to divide Lamps, or the pattern would break between the last lamp and the first.
constexpr int ChaseLength = 6;    // lamps from one light to the next
constexpr float ChaseSpeed = 15;  // lamps a second, while the bike turns at full speed

Color Faded(Color color, float share) {
    color.A *= share;
    return color;
}

/// A round glow that turns to each camera.
void AddGlow(Effects& effects, Vector3 place, float size, Color color) {
    const auto corner = [&](float x, float y) {
        return Engine::EffectVertex{.Position = place,
                                    .TexCoord = {x + 0.5f, 0.5f - y},
                                    .Tint = color,
                                    .Offset = Vector2{x, y} * size};
    };
    effects.AddQuad(
        {corner(-0.5f, -0.5f), corner(-0.5f, 0.5f), corner(0.5f, 0.5f), corner(0.5f, -0.5f)});
}

}  // namespace

void WheelSpinLights::OnFrame() {
    _chased += _wheel->CurrentRotationSpeed() * ChaseSpeed * Engine::Time::FrameTime();
    // The pattern repeats after ChaseLength, so the wrap is not seen and the number stays small.
    // The sign is kept: a wheel that turns backwards can leave it between -6 and 0.
    _chased = std::fmod(_chased, float(ChaseLength));
}

void WheelSpinLights::Prepare() {
    Effects& effects = Engine::World::Main().Effects;
    effects.Begin(_glow, GetObject().Layer());
    AddBeam(effects);
    AddLamps(effects);
}

float WheelSpinLights::LightOf(int lamp) const {
    constexpr float Steady = 0.75f;
    // The added 42 keeps the sum above 0 even for lamp 35 and a phase near -6, as fmod would else
    // return a negative. With a phase of 2.5, lamp 1 is 1.5 behind and chases at 0.75 * 0.75 =
    // 0.56, while lamp 3 is 5.5 behind and almost dark.
    const float behind =
        std::fmod(_chased - float(lamp) + float(Lamps + ChaseLength), float(ChaseLength));
    const float chasing = 1 - behind / ChaseLength;
    // At rest each lamp has the steady light; the chase blends in with speed.
    return std::lerp(Steady, chasing * chasing, std::abs(_wheel->CurrentRotationSpeed()));
}

void WheelSpinLights::AddLamps(Effects& effects) const {
    const Engine::Matrix4& stage = GetObject().WorldMatrix();
    for (int lamp = 0; lamp < Lamps; ++lamp) {
        // What shines through is drawn from back to front, so each card takes the lamps behind it.
        if (lamp % LampsBehindCard == 0)
            effects.Batches.push_back(
                {_glow, GetObject().Layer(), std::uint32_t(effects.Indices.size()), 0});
        // Lamp 0 stands at the stage's own +Z, lamp 9 a quarter turn on at +X.
        const float turn = 2 * std::numbers::pi_v<float> * float(lamp) / float(Lamps);
        const Vector3 place = stage.TransformPoint(
            {RingRadius * std::sin(turn), LampHeight, RingRadius * std::cos(turn)});
        const float light = LightOf(lamp);
        AddGlow(effects, place, 0.75f, Faded(_lampColor, 0.5f * light));
        AddGlow(effects, place, 0.24f, Faded(_lampColor, light));
    }
}

// Wider and fainter towards the ground, in pieces: one would show its diagonal.
void WheelSpinLights::AddBeam(Effects& effects) const {
    constexpr int Pieces = 8;
    constexpr float Height = 9, Narrow = 0.35f, Wide = 1.7f, PoolSize = 2.1f;  // m
    const Engine::Camera* const camera = Engine::Camera::Main();
    // Without a main camera the pool on the ground is left out too.
    if (!camera) return;
    const Vector3 ground = GetObject().Position();
    // Level and square to the line of sight, so the beam turns about its upright axis to face the
    // camera.
    const Vector3 side = Cross(Vector3::Up, camera->GetObject().Position() - ground).Normalized();
    const auto corner = [&](int piece, float x) {
        // Halfway down, at piece 4, the beam is 4.5 m up, reaches 1.025 m to each side and has
        // 0.75 of its alpha; at the ground it has none.
        const float down = float(piece) / Pieces;
        const Vector3 middle = ground + Vector3::Up * (Height * (1 - down));
        return Engine::EffectVertex{.Position = middle + side * (x * std::lerp(Narrow, Wide, down)),
                                    .TexCoord = {x * 0.5f + 0.5f, 0.5f},
                                    .Tint = Faded(_beamColor, 1 - down * down)};
    };
    for (int piece = 0; piece < Pieces; ++piece)
        effects.AddQuad(
            {corner(piece, -1), corner(piece, 1), corner(piece + 1, 1), corner(piece + 1, -1)});

    const auto pool = [&](float x, float z) {
        return Engine::EffectVertex{.Position = ground + Vector3{x, 0.02f, z} * PoolSize,
                                    .TexCoord = {x * 0.5f + 0.5f, z * 0.5f + 0.5f},
                                    .Tint = _beamColor};
    };
    effects.AddQuad({pool(-1, -1), pool(-1, 1), pool(1, 1), pool(1, -1)});
}

}  // namespace Orvane::WheelSpin
