/*
 * Keeps riders from being drawn inside one another. OnLate takes a snapshot of the bikes that are
 * active and not in a crash, measures each pair of them once and adds up for each rider how far he
 * must go to the side. Shift then lets the visible elements of his bike glide towards that
 * distance, and _moved remembers between frames how far each has come. The positions that are
 * measured belong to the bikes' own objects, which Shift leaves alone.
 */
#include "game/race_presentation/environment/SideBySide.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/race/RaceManager.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(SideBySide);

namespace {

constexpr float Room = 0.72f;          // m from middle to middle, upright beside each other
constexpr float LeastUpright = 0.55f;  // cosine; further down, nobody is moved further away
constexpr float FurthestAside = 0.8f;  // m
constexpr float Length = 2.1f;         // m
constexpr float SidewaysSpeed = 1.6f;  // m/s to the side
constexpr float SameWay = 0.7f;        // cosine of the angle between two that ride together

struct Rider {
    Vehicle::BikeControllerComponent* Bike;
    Vector3 Place;
    Vector3 Ahead;  // along the ground
    Vector3 Right;
    Vector3 Up;  // leans with him
    float Aside = 0;
};

std::vector<Rider> RidersOf(const RaceManager& race) {
    std::vector<Rider> riders;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race.AllVehicles()) {
        if (!vehicle) continue;
        auto& bike = static_cast<Vehicle::BikeControllerComponent&>(vehicle->Controller());
        const Engine::Object& object = bike.GetObject();
        if (!object.IsActive() || bike.InCrash()) continue;
        Vector3 ahead = object.Forward();
        ahead.Y = 0;
        ahead = ahead.Normalized();
        riders.push_back({&bike, object.Position(), ahead, Cross(Vector3::Up, ahead),
                          object.Rotation() * Vector3::Up});
    }
    return riders;
}

}  // namespace

// The room needed shrinks along a curve from full beside each other to none at a whole Length.
// Upright, with 1.05 m ahead and 0.2 m aside, share is 0.5 and room 0.72 * 0.866 = 0.62, so 0.42 m
// are missing.
float SideBySide::MissingRoom(float ahead, float aside, float upright) {
    const float share = ahead / Length;
    const float room =
        Room / std::max(upright, LeastUpright) * std::sqrt(std::max(1 - share * share, 0.0f));
    return std::max(room - std::abs(aside), 0.0f);
}

void SideBySide::OnLate() {
    const RaceManager* const race = RaceManager::Instance();
    if (!race) return;
    std::vector<Rider> riders = RidersOf(*race);
    for (std::size_t i = 0; i < riders.size(); ++i)
        for (std::size_t k = i + 1; k < riders.size(); ++k) {
            const Vector3 way = riders[k].Place - riders[i].Place;
            if (way.SquaredLength() > Length * Length) continue;
            if (Dot(riders[i].Ahead, riders[k].Ahead) < SameWay) continue;
            const float aside = Dot(way, riders[i].Right);
            const float upright = (riders[i].Up + riders[k].Up).Normalized().Y;
            const float half = MissingRoom(Dot(way, riders[i].Ahead), aside, upright) / 2;
            // A negative aside means that the second rides on the left, so the first goes right
            // and the second left.
            riders[i].Aside += aside < 0 ? half : -half;
            riders[k].Aside += aside < 0 ? -half : half;
        }
    // Whoever rides between two others has gathered both pushes, which can cancel out, and the
    // limit holds for their sum.
    for (const Rider& rider : riders)
        Shift(*rider.Bike, Utils::Clamp(rider.Aside, -FurthestAside, FurthestAside));
}

void SideBySide::Shift(Vehicle::BikeControllerComponent& bike, float aside) {
    const Engine::Object& object = bike.GetObject();
    for (const Engine::Ref<Engine::Object>& element : bike.VisibleElements) {
        // One who was thrown off lies where he lies.
        if (!element || element->Parent() != &object) continue;
        const auto known = _moved.find(element->Id());
        if (aside == 0 && known == _moved.end()) continue;
        Moved& moved = known == _moved.end() ? _moved[element->Id()] : known->second;
        moved.Aside =
            Utils::MoveTowards(moved.Aside, aside, SidewaysSpeed * Engine::Time::FrameTime());
        Vector3 right = object.Rotation() * Vector3::Right;
        right.Y = 0;
        // Sideways along the ground, then turned into the leaning bike's space, since local
        // positions are set there.
        const Vector3 shift = object.Rotation().Inverse() * (right.Normalized() * moved.Aside);
        // Last frame's shift comes off as the new one goes on, so shifts don't pile up and other
        // movement of the element is kept.
        element->SetLocalPosition(element->LocalPosition() + shift - moved.ByNow);
        moved.ByNow = shift;
        if (moved.Aside == 0) _moved.erase(element->Id());
    }
}

}  // namespace Orvane::Race
