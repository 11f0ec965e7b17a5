/*
 * Turns the stage of the two riders towards the light, starts their animations and loads the looks
 * of both pilots.
 */
#include "game/race_presentation/results/DuelRiders.h"

#include "engine/base/Angle.h"
#include "engine/base/Join.h"
#include "engine/render/World.h"
#include "engine/scene/Register.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelRiders);

namespace {

constexpr float SunBesideCamera = 28;  // degrees

}  // namespace

Engine::Task<> DuelRiders::Show(const Teams::Team& team, bool hasWon) {
    GetObject().SetActive(true);
    // The sun of each circuit stands elsewhere; it shines on their faces.
    const Engine::Vector3 light = Engine::World::Main().Sun.Rotation * Engine::Vector3::Forward;
    // Only the heading of the light counts, so a high sun doesn't tilt the stage: at 90 degrees it
    // turns to 90 - 28 = 62.
    GetObject().SetRotation(
        Engine::Quaternion::Euler(0, Engine::HeadingOf(light) - SunBesideCamera, 0));
    _riderA->Play(hasWon ? "Celebrate" : "Grid");
    _riderB->Play(hasWon ? "CelebrateWide" : "Grid");
    return Engine::AllOf(_looks->LoadPilot(team.PilotA, _bikeA, &_riderA->GetObject()),
                         _looks->LoadPilot(team.PilotB, _bikeB, &_riderB->GetObject()));
}

}  // namespace Orvane::Race::DuelResults
