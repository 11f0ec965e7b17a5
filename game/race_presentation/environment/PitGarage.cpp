/*
 * In a timed qualifying, frames the player's waiting riders from the side of the pit lane and sets
 * a garage behind them. Adjust opens a garage when it first finds a rider waiting, and replaces
 * the final shot if the camera looks at his bike. OnLate then shows or hides the opened garages,
 * by whether the rider still waits and where the main camera stands. Both share the map of
 * garages, which has one entry for a team slot.
 */
#include "game/race_presentation/environment/PitGarage.h"

#include "engine/render/Camera.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"
#include "game/race_presentation/hud/RiderNumber.h"

using Engine::Object;
using Engine::Vector3;

namespace Orvane::Race {

REGISTER_COMPONENT(PitGarage);

namespace {

Vehicle::RacingVehicle* VehicleOf(const Pilot* rider) {
    // Null for an empty slot and for a rider who has no bike controller, so callers must check.
    return rider && rider->BikeController() ? &rider->BikeController()->RacingVehicle() : nullptr;
}

bool IsWaiting(const Vehicle::RacingVehicle& vehicle) {
    // Both must hold: once he has started, being in the pits no longer counts as waiting.
    return vehicle.IsPitstop() && !vehicle.HasStarted();
}

/// From somebody in his box straight to the pit lane.
Vector3 WayToLane(const Vehicle::RacingVehicle& vehicle) {
    const Vector3 place = vehicle.Controller().GetObject().Position();
    const Zelvic::AIPath& lane = *vehicle.AIPath();
    const Zelvic::RoutePoint point =
        lane.GetRoutePoint(Zelvic::AIPath::PathProgressDistance(&lane, place));
    Vector3 way = point.Position - place;
    // Leaves only the part square to the lane. With a lane along z, an offset of (3, 0, 4) becomes
    // (3, 0, 0).
    way -= point.Direction * Dot(way, point.Direction);
    // Kept level, so that a garage turned by it stands upright.
    way.Y = 0;
    return way.Normalized();
}

}  // namespace

void PitGarage::Adjust(const Engine::VirtualCamera& camera, Engine::CameraStage stage,
                       Engine::CameraShot& shot) {
    const RaceManager* const race = RaceManager::Instance();
    const Object* const own = camera.LookTarget();
    if (stage != Engine::CameraStage::Final || !own || !race || !race->Party()) return;
    if (!race->Party()->IsTimedQualifying()) return;
    for (const Teams::TeamSlot slot : Teams::TeamSlots) {
        const Pilot* const rider = race->Party()->GetPlayerParticipantPilot(slot).Rider;
        const Vehicle::RacingVehicle* const vehicle = VehicleOf(rider);
        if (!vehicle) continue;
        // This makes an empty entry even for a rider who isn't waiting, which is why OnLate checks
        // the garage before it uses it.
        Engine::Ref<Object>& garage = _garages[slot];
        if (!IsWaiting(*vehicle)) continue;
        // Done before asking whom the camera looks at, so a team mate in his box gets his garage
        // too. It is opened once and kept for later waits.
        if (!garage) garage = &Open(*rider);
        if (&vehicle->Controller().GetObject() != own) continue;
        // More of the garage than of the lane that he will take.
        const Vector3 toward = (WayToLane(*vehicle) * 2 + own->Forward()).Normalized();
        shot.Position = own->Position() + toward * _distance + Vector3::Up * _height;
        // Faces from the camera to the rider, so the aim is an offset along the picture's axes and
        // not the bike's.
        const Engine::Quaternion look = Engine::Quaternion::LookRotation(-toward);
        shot.Rotation =
            Engine::Quaternion::LookRotation(own->Position() + look * _aim - shot.Position);
        shot.FieldOfView = _fieldOfView;
    }
}

// Cameras that follow a rider from behind stand where one of his mechanics does, also on their way
// there.
void PitGarage::OnLate() {
    constexpr float Closest = 1.5f;  // m from the middle of the box
    const RaceManager* const race = RaceManager::Instance();
    const Engine::Camera* const camera = Engine::Camera::Main();
    if (!race || !race->Party() || !camera) return;
    for (const auto& [slot, garage] : _garages) {
        const auto* const vehicle = VehicleOf(race->Party()->GetPlayerParticipantPilot(slot).Rider);
        if (!garage || !vehicle) continue;
        // The garage's z runs towards the lane. A camera at 1.2 m is too near the wall and hides
        // the garage, one at 4 m shows it.
        const float away = garage->ToLocal(camera->GetObject().Position()).Z;
        garage->SetActive(IsWaiting(*vehicle) && away > Closest);
    }
}

Object& PitGarage::Open(const Pilot& rider) const {
    const Vehicle::RacingVehicle& vehicle = *VehicleOf(&rider);
    const Object& bike = vehicle.Controller().GetObject();
    const Vector3 way = WayToLane(vehicle);
    // The bike's forward without its part towards the lane, so the shift below runs along the wall
    // and leaves the garage's depth alone.
    const Vector3 along = (bike.Forward() - way * Dot(bike.Forward(), way)).Normalized();
    // Copied below the bike's parent and not the bike, so it doesn't ride away with him.
    Object& garage = _garage->Copy(*bike.Parent());
    // The camera stands before the bike, and sees its middle behind him.
    constexpr float Aside = 0.6f;         // m
    constexpr float FloorHeight = 0.03f;  // m
    garage.SetPosition(bike.Position() - along * Aside);
    garage.SetRotation(Engine::Quaternion::LookRotation(way));
    Object& shadow = *garage.Find("Shadow");
    // The shadow is part of the garage and would move with it, so it is placed last. It goes under
    // the bike itself, without the shift aside.
    shadow.SetPosition(bike.Position() + Vector3::Up * FloorHeight);
    shadow.SetRotation(bike.Rotation());
    // Only the parts named Tools take the colour of the rider's bike.
    Engine::PropertyValues paint;
    paint.Set("_BaseColor", UI::BikeColorOf(rider));
    for (Engine::MeshRenderer* part : garage.GetAllBelow<Engine::MeshRenderer>(true))
        if (part->GetObject().Name() == "Tools") part->SetOverrides(paint);
    return garage;
}

}  // namespace Orvane::Race
