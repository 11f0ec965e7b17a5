/*
 * Lays a dark quad under each bike for which WheelMarks finds a place, the darker the weaker the
 * sun's own shadows are. Prepare works out one darkness for all and begins the batch of effects,
 * to which Add then gives a quad for each vehicle.
 */
#include "game/race_presentation/environment/SoftShadows.h"

#include <algorithm>

#include "engine/render/EffectMaterials.h"
#include "engine/render/World.h"
#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/environment/WheelMarks.h"

namespace Orvane::Race {

REGISTER_COMPONENT(SoftShadows);

using Engine::Vector3;

void SoftShadows::Prepare() {
    constexpr float ClearSun = 0.85f;  // strength of its shadows
    constexpr float Darkest = 0.8f;
    const RaceManager* const race = RaceManager::Instance();
    Engine::World& world = Engine::World::Main();
    // At a shadow strength of 0.85 or more this is zero or less and nothing is drawn; at 0.425 it
    // is 0.4, and without shadows 0.8.
    const float darkness = Darkest * (1 - world.Sun.ShadowStrength / ClearSun);
    if (!race || darkness <= 0) return;
    world.Effects.Begin(Engine::ParticleMaterial(), GetObject().Layer());
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles())
        if (vehicle) Add(*vehicle, darkness);
}

void SoftShadows::Add(const Vehicle::RacingVehicle& vehicle, float darkness) {
    constexpr float HalfLength = 1.35f, HalfWidth = 0.6f, OverGround = 0.02f;  // m
    const std::optional<WheelMarks> marks = WheelMarks::Of(vehicle);
    if (!marks) return;
    const Vector3 ahead = (marks->Front - marks->Rear).Normalized() * HalfLength;
    const Vector3 aside = Cross(marks->Up, ahead).Normalized() * HalfWidth;
    // Lifted a little off the road, as surfaces at the same depth would flicker.
    const Vector3 middle = (marks->Front + marks->Rear) * 0.5f + marks->Up * OverGround;
    const auto corner = [&](float x, float z) {
        // x and z run from -1 to 1 across the quad, texture coordinates from 0 to 1.
        return Engine::EffectVertex{.Position = middle + aside * x + ahead * z,
                                    .TexCoord = {x * 0.5f + 0.5f, z * 0.5f + 0.5f},
                                    .Tint = Engine::Color{0, 0, 0, darkness * marks->Opacity}};
    };
    Engine::World::Main().Effects.AddQuad(
        {corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1)});
}

}  // namespace Orvane::Race
