/*
 * Lets every rider crash once and measures how his ragdoll comes to rest. Begin() plans a time for
 * each; OnPhysics() then follows each fall step by step until he lies still or his time is up.
 * _falls holds the work and _lines the results, paired by index, so both must be filled in the
 * same order. When all have landed, _falls is emptied and OnAllLanded raised, while the lines stay
 * for the report.
 */
#include "game/test_rides/RideFalls.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Joint.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Application.h"
#include "engine/scene/Register.h"
#include "game/core/constants/Layers.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(RideFalls);

namespace {

constexpr float FirstFall = 5;  // s after the start
constexpr float LastFall = 45;
constexpr float LongestFall = 9.9f;  // s, before the wreck is cleared away
constexpr float SightFromAbove = 3;  // m

/// m, over the ground, even under a wreck; deep below when there is none.
float HeightOf(Vector3 place) {
    Engine::RayHit hit;
    // Starts above the place, so that a body sunk into the ground still finds it. With the body at
    // 10 m and the ground at 10.4 m, the ray falls from 13 m and the height is -0.4 m.
    const bool hasGround = Engine::Physics::Raycast({.Origin = place + Vector3::Up * SightFromAbove,
                                                     .Direction = -Vector3::Up,
                                                     .Length = 1000,
                                                     .Layers = Layers::Mask(Layers::GROUND)},
                                                    hit);
    return hasGround ? place.Y - hit.Point.Y : -1000;
}

}  // namespace

void RideFalls::Begin(const std::vector<Engine::Ref<Vehicle::BikeControllerComponent>>& bikes) {
    // Without a seed it is 1, so the falls are planned alike from ride to ride.
    _random = Engine::Random(Engine::Application::Options().Seed.value_or(1));
    for (const Engine::Ref<Vehicle::BikeControllerComponent>& bike : bikes) {
        // The race is over as soon as one of the two teams rides no more.
        const bool isOpponent =
            bike->RacingVehicle().ParticipantType == Parties::ParticipantType::OPPONENT;
        _falls.push_back({.Bike = bike,
                          .Rider = bike->GetObject().GetBelow<Vehicle::Ragdoll>(),
                          .Time = isOpponent ? _random.Float(FirstFall, LastFall) : LastFall});
        _lines.push_back({.Rider = bike->RacingVehicle().Pilot->Data->GetDisplayName()});
    }
}

void RideFalls::OnPhysics() {
    _seconds += Engine::Time::PhysicsStep;
    for (std::size_t i = 0; i < _falls.size(); ++i)
        if (!_falls[i].HasLanded) Follow(_falls[i], _lines[i]);
    // The test for an empty list keeps the signal from being raised before Begin(), and from being
    // raised again after the list is cleared.
    if (!_falls.empty() && std::ranges::all_of(_falls, &Fall::HasLanded)) {
        _falls.clear();
        OnAllLanded.Raise();
    }
}

void RideFalls::Follow(Fall& fall, FallLine& line) const {
    if (!fall.HasFallen) {
        // Asked for at each step from the planned time on, until the ragdoll has bodies. A rider
        // whose bodies appear earlier counts as fallen too.
        if (_seconds >= fall.Time) fall.Bike->RacingVehicle().DebugCrashOut();
        if (!fall.Rider || fall.Rider->Bodies().empty()) return;
        fall.HasFallen = true;
        // From here on, Time is when he really fell and no longer when he should.
        fall.Time = _seconds;
        fall.Place = fall.Bike->Position();
        line.Speed = fall.Bike->SpeedInHour();
    }
    const auto& bodies = fall.Rider->Bodies();
    for (const Engine::Joint* joint : fall.Rider->GetObject().GetAllBelow<Engine::Joint>())
        line.Gap = std::max(line.Gap, joint->Gap());
    line.Rests = bodies.front()->IsAsleep();
    line.Seconds = static_cast<float>(_seconds - fall.Time);
    // The final measurements need the bodies, so they are taken at the latest after LongestFall,
    // while the wreck is still there.
    if (!line.Rests && line.Seconds < LongestFall) return;

    fall.HasLanded = true;
    line.Way = Distance(fall.Place, bodies.front()->WorldCenterOfMass());
    std::vector<float> heights;
    for (const Engine::Ref<Engine::RigidBody>& body : bodies)
        heights.push_back(HeightOf(body->WorldCenterOfMass()));
    std::tie(line.Lowest, line.Highest) =
        std::pair(std::ranges::min(heights), std::ranges::max(heights));
}

}  // namespace Orvane::Race
