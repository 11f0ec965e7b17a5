#include "game/menu/onboarding/FirstRaceOrders.h"

#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/vehicle/BikeControllerComponent.h"

namespace Orvane {

REGISTER_COMPONENT(FirstRaceOrders);

namespace {

template <class Order>
void ForEachRider(Order order) {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    for (const int index : {0, 1}) {
        const Pilot* const rider = party ? party->GetPlayerParticipantPilot(index).Rider : nullptr;
        if (rider && rider->BikeController()) order(rider->BikeController()->RacePaceVehicle());
    }
}

}  // namespace

void FirstRaceOrders::Push() {
    ForEachRider([](Race::RacePaceVehicle& rider) { rider.Strategy.SetMode(PaceMode::Push); });
}

void FirstRaceOrders::Rest() {
    ForEachRider([](Race::RacePaceVehicle& rider) { rider.DebugRefillStamina(); });
}

void FirstRaceOrders::Attack() {
    ForEachRider([](Race::RacePaceVehicle& rider) { rider.ExecuteOvertakeLogic(); });
}

}  // namespace Orvane
