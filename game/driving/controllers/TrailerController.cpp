/*
 * Couples a trailer to a car by a joint and moves its support to match. ConnectVehicle first
 * undoes the present coupling, then builds the new one if it is given a car. The car it stores
 * tells OnPhysics which of the two positions the support should move to.
 */
#include "game/driving/controllers/TrailerController.h"

#include "engine/base/Time.h"
#include "engine/physics/Joint.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/effects/CarLighting.h"
#include "game/driving/wheels/Wheel.h"

using Engine::Vector3;

namespace Zelvic {

REGISTER_COMPONENT(TrailerController);

namespace {

constexpr float SupportSpeed = 0.5f;  // m/s
// Degrees to which the coupling gives way: up and down, aside, and by rolling.
constexpr Vector3 MostAngles{35, 80, 30};

CarLighting* LightsOf(const VehicleController& vehicle) {
    return vehicle.GetObject().GetBelow<CarLighting>();
}

}  // namespace

void TrailerController::ConnectVehicle(CarController* car) {
    if (_joint) _joint->Destroy();
    // The old car's lights are released while _car still points to it.
    if (CarLighting* lights = _car ? LightsOf(*_car) : nullptr) lights->Couple(nullptr);
    _car = car;
    if (!car) return;

    // First it moves onto the hook, or the joint would tear it there.
    const Engine::Object& hook = *car->TrailerConnectorPosition;
    // The whole trailer shifts by the gap between connector and hook, so the two meet; its
    // rotation stays as it is.
    SetPosition(Position() + hook.Position() - Connector->Position());
    auto& joint = Connector->Add<Engine::Joint>();
    joint.Other = &car->RB();
    // The joint holds on to the car's body, so the hook's place is given in the car's own space.
    joint.PlaceInOther = Engine::Pose{car->GetObject().ToLocal(hook.Position()), {}};
    joint.LeastAngles = -MostAngles;
    joint.MostAngles = MostAngles;
    _joint = &joint;
    if (CarLighting* lights = LightsOf(*car)) lights->Couple(LightsOf(*this));
}

void TrailerController::OnPhysics() {
    VehicleController::OnPhysics();
    const Vector3 place = Support->LocalPosition();
    const Vector3 goal = _car ? ConnectedSupportPosition : DisconnectedSupportPosition;
    if (place == goal) return;
    // The support glides instead of jumping: a step of 0.02 s moves it at most 1 cm.
    Support->SetLocalPosition(
        Orvane::Utils::MoveTowards(place, goal, SupportSpeed * Engine::Time::PhysicsStep));
}

}  // namespace Zelvic
