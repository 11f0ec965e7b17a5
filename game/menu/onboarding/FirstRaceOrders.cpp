/*
 * Turns the calls of the tutorial's race into orders to the pace vehicle of the rider in slot
 * PILOT_A. Push sets his pace and subscribes to his exhaustion, which starts the rest step.
 * TeachAttack ends that subscription before it deals with the attack step.
 */
#include "game/menu/onboarding/FirstRaceOrders.h"

#include "engine/scene/Register.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane {

REGISTER_COMPONENT(FirstRaceOrders);

// Looked up anew for each order; null without a party, a rider in the slot or his bike controller,
// so callers test it.
Race::RacePaceVehicle* FirstRaceOrders::RiderA() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    const Pilot* const rider =
        party ? party->GetPlayerParticipantPilot(Teams::TeamSlot::PILOT_A).Rider : nullptr;
    return rider && rider->BikeController() ? &rider->BikeController()->RacePaceVehicle() : nullptr;
}

void FirstRaceOrders::Push() {
    auto* const rider = RiderA();
    if (!rider) return;
    rider->Strategy.SetMode(PaceMode::Push);
    rider->OnExhausted.Add(*this, &FirstRaceOrders::TeachRest);
}

void FirstRaceOrders::TeachRest() {
    _restStep->RequestStart();
}

void FirstRaceOrders::Rest() const {
    if (auto* const rider = RiderA()) rider->Strategy.SetMode(PaceMode::Eco);
}

void FirstRaceOrders::TeachAttack() {
    auto* const rider = RiderA();
    // A rest in the last lap would cost places that nobody wins back.
    if (rider) rider->OnExhausted.Remove(*this, &FirstRaceOrders::TeachRest);
    // Completed without a request to start it, since this returns first.
    if (rider && rider->Strategy.CurrentMode() == PaceMode::Attack) return _attackStep->Complete();
    _attackStep->RequestStart();
}

void FirstRaceOrders::FillStamina() const {
    if (auto* const rider = RiderA()) rider->DebugRefillStamina();
}

void FirstRaceOrders::Attack() const {
    if (auto* const rider = RiderA()) rider->ExecuteOvertakeLogic();
}

}  // namespace Orvane
