/*
 * Lays a flat, tinted streak on the road under each bike that has a pilot, the stronger the wetter
 * the track is. Prepare works out the strength from the track's wetness and begins the effects
 * with the particle material, then Add puts in two quads for each vehicle. Add relies on that
 * beginning and draws nothing for a bike without wheel marks.
 */
#include "game/race_presentation/environment/BikeReflections.h"

#include "engine/render/Camera.h"
#include "engine/render/EffectMaterials.h"
#include "engine/render/Effects.h"
#include "engine/render/World.h"
#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/environment/WheelMarks.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race {

REGISTER_COMPONENT(BikeReflections);

using Engine::Vector3;

void BikeReflections::Prepare() {
    const RaceManager* const race = RaceManager::Instance();
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!race || !race->WeatherController() || !camera) return;
    // At the default 0.5 a wetness of 0.6 gives 0.3. A dry track gives 0 and ends before anything
    // is begun.
    const float strength = _strength * race->WeatherController()->TrackWetness01();
    if (strength <= 0) return;
    Engine::World::Main().Effects.Begin(Engine::ParticleMaterial(), GetObject().Layer());
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles())
        if (vehicle) Add(*vehicle, camera->GetObject().Position(), strength);
}

void BikeReflections::Add(const Vehicle::RacingVehicle& vehicle, Vector3 viewer,
                          float strength) const {
    constexpr float OverGround = 0.03f;  // m
    constexpr float Before = 0.12f;      // of its length, from the bike's middle
    constexpr float Behind = 0.3f;       // of its length, where it fades away from who looks
    constexpr float Shade = 0.75f;       // of the colour: water is no mirror
    const std::optional<WheelMarks> marks = WheelMarks::Of(vehicle);
    if (!marks || !vehicle.Pilot) return;
    Vector3 foot = (marks->Front + marks->Rear) * 0.5f + marks->Up * OverGround;
    Vector3 toward = viewer - foot;
    // Taking out the part along the road's up lays the streak flat on the road, also where that is
    // banked. From here on the vector is as long as the streak.
    toward = (toward - marks->Up * Dot(toward, marks->Up)).Normalized() * _length;
    // The vector already has the streak's length, so 0.12 of the default 2 m moves the spot 0.24 m
    // towards the viewer.
    foot += toward * Before;
    // Half the width, because the corners run from -1 to 1 across.
    const Vector3 aside = Cross(marks->Up, toward).Normalized() * (_width / 2);
    const Engine::Color team = UI::BikeColorOf(*vehicle.Pilot);
    const Engine::Color color =
        Engine::Color{team.R * Shade, team.G * Shade, team.B * Shade, strength * marks->Opacity};
    // A soft spot, drawn out towards who looks: strongest where the wheels stand.
    const auto corner = [&](float x, float z) {
        // Maps -0.3 to 0 to the texture's first half and 0 to 1 to its second: z = -0.3 gives 0, z
        // = 0 gives 0.5 and z = 1 gives 1. The spot's middle so stays at the foot.
        const float share = z < 0 ? z / Behind : z;
        return Engine::EffectVertex{.Position = foot + aside * x + toward * z,
                                    .TexCoord = {x * 0.5f + 0.5f, share * 0.5f + 0.5f},
                                    .Tint = color};
    };
    Engine::Effects& effects = Engine::World::Main().Effects;
    // Two quads meet at z = 0, where the mapping changes its slope. A single one would stretch the
    // texture evenly and shift its middle away from the wheels.
    effects.AddQuad({corner(-1, -Behind), corner(-1, 0), corner(1, 0), corner(1, -Behind)});
    effects.AddQuad({corner(-1, 0), corner(-1, 1), corner(1, 1), corner(1, 0)});
}

}  // namespace Orvane::Race
