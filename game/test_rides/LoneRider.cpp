/*
 * Puts one rider on a bike copied from a template and lets him go, with no race around him. The
 * bike gets its rider and place before its components initialise, and starts only once it is
 * dressed.
 */
#include "game/test_rides/LoneRider.h"

#include "engine/scene/Register.h"
#include "game/race/RaceVehicleLooks.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/test_rides/RideServices.h"

namespace Orvane::Race {

REGISTER_COMPONENT(LoneRider);

void LoneRider::OnStarted() {
    Ride().Forget("a rider by himself");
}

Engine::Task<> LoneRider::Ride() {
    RegisterRideServices();
    const std::uint16_t firstTeam = Bikes::BikeDatabase::GetInstance()->IDs().front();
    const Teams::Team team(Teams::TeamFactory::CreateSpecificTeamConfig(firstTeam));
    const Engine::Ref bike = &_vehicleTemplate->Copy<Vehicle::BikeControllerComponent>(GetObject());
    bike->RacingVehicle().Pilot = team.PilotA;
    bike->RB().SetPlace({GetObject().Position(), GetObject().Rotation()});
    co_await bike->InitializeAllComponents();
    // The bike can vanish during either wait, so it is tested after both.
    if (!bike) co_return;
    co_await DressVehicle(bike, GetObject());
    if (bike) bike->RacingVehicle().StartRacing();
}

}  // namespace Orvane::Race
