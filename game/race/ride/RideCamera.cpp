#include "game/race/ride/RideCamera.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"

using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(RideCamera);

namespace {

constexpr float TurnRate = 4;   // of what is missing, each second
constexpr float LookAhead = 5;  // m
constexpr float LookHeight = 0.9f;

// On the grid it stands back and looks up, so that the lights are in the picture.
constexpr float GridDistance = 4;    // m more
constexpr float GridLookHeight = 2;  // m more
constexpr float GridSpeed = 15;      // m/s, from which on it rides along as usual

}  // namespace

const Vehicle::RacingVehicle* RideCamera::Rider() const {
    const RaceManager* race = RaceManager::Instance();
    if (!race) return nullptr;
    // The player's first rider who still races; in a race of nobody's, whoever is in this place.
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles())
        if (vehicle && vehicle->IsPlayer && !vehicle->IsFinished()) return vehicle.Get();
    int place = 0;
    for (const Engine::Ref<Vehicle::RacingVehicle>& vehicle : race->AllVehicles())
        if (vehicle && !vehicle->IsFinished() && ++place == _place) return vehicle.Get();
    return _followed.Get();
}

void RideCamera::OnLate() {
    const Vehicle::RacingVehicle* rider = Rider();
    if (!rider) return;
    const Engine::Object& bike = rider->Controller().GetObject();
    const Vector3 forward = bike.Forward();
    const Vector3 ahead = Vector3{forward.X, 0, forward.Z}.Normalized();
    const bool isNew = _followed != rider;
    _followed = const_cast<Vehicle::RacingVehicle*>(rider);
    const float share = isNew ? 1 : std::min(1.0f, TurnRate * Engine::Time::FrameTime());
    _direction = Lerp(_direction, ahead, share).Normalized();

    const Vector3 place = bike.Position();
    const float speed = rider->Controller().RB().Velocity().Length();
    const float grid = 1 - std::min(speed / GridSpeed, 1.0f);
    const Vector3 eye =
        place - _direction * (_distance + grid * GridDistance) + Vector3::Up * _height;
    const Vector3 goal =
        place + _direction * LookAhead + Vector3::Up * (LookHeight + grid * GridLookHeight);
    GetObject().SetPosition(eye);
    GetObject().SetRotation(Engine::Quaternion::LookRotation(goal - eye));
}

}  // namespace Orvane::Race
