#include "game/bike/model/RacePaceVehicle.h"

#include <algorithm>

#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

constexpr float Exhausted = 0.1f;  // points of 100

}  // namespace

RacePaceVehicle::RacePaceVehicle(Vehicle::BikeControllerComponent& bike)
    : Risk(bike),
      Strategy(bike),
      _bike(bike),
      _isActive(!Risk.IsActive()),
      _canAttack(Risk.IsActive()),
      _attackTimer(
          Engine::MakeShare<Timer::CountdownTimer>(*this, BalancingData::Get().attackDuration)) {
    RefillStamina();
    _attackTimer->OnTimerStop.Add(*this, &RacePaceVehicle::EndAttack);
}

void RacePaceVehicle::RefillStamina() {
    _stamina = std::clamp(BalancingData::Get().baseStaminaStart, 0.0f, MostStamina);
}

void RacePaceVehicle::UpdateStatus(float deltaTime) {
    Risk.UpdateRisk(deltaTime);
    if (!_isActive) return;
    // Who waits in the pits rests no more and no less than who has finished.
    const Vehicle::RacingVehicle& race = _bike.RacingVehicle();
    if (race.IsFinished() || race.IsPitstop()) return;

    // At the lights nobody tires, however long the player has thought about tyres and drinks.
    if (race.HasStarted())
        _stamina = std::clamp(_stamina + Strategy.StaminaRate() * deltaTime, 0.0f, MostStamina);
    SetCanAttack(_stamina >= BalancingData::Get().staminaUpperThreshold);
    // Whoever has been told to rest does so.
    if (_stamina > Exhausted || !IsLosingStamina()) return;
    Strategy.SetMode(PaceMode::Fast);
    OnExhausted.Raise();
}

void RacePaceVehicle::SetCanAttack(bool canAttack) {
    if (std::exchange(_canAttack, canAttack) != canAttack) OnAttackAvailable.Raise(canAttack);
}

bool RacePaceVehicle::AttemptAttack() {
    if (!_canAttack) return false;
    ExecuteOvertakeLogic();
    return true;
}

void RacePaceVehicle::ExecuteOvertakeLogic() {
    Strategy.SetMode(PaceMode::Attack);
    // A yellow flag may have broken off an attack whose time still runs.
    if (_attackTimer->IsRunning()) return _attackTimer->Reset();
    _attackTimer->Start();
}

// A yellow flag may have broken it off, and he rides at the pace that he had before.
void RacePaceVehicle::EndAttack() {
    if (Strategy.CurrentMode() == PaceMode::Attack) Strategy.SetMode(PaceMode::Push);
    if (!_isActive) OnAttackAvailable.Raise(true);
}

}  // namespace Orvane::Race
