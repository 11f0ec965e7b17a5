#pragma once

#include "game/bike/model/RacePaceStrategy.h"
#include "game/bike/model/RaceRiskVehicle.h"
#include "game/core/timer/CountdownTimer.h"

namespace Orvane::Race {

/// What a rider has left to give. In a timed qualifying he doesn't tire: there his risk grows, and
/// he may attack at any time.
class RacePaceVehicle : public Engine::Owner {
public:
    explicit RacePaceVehicle(Vehicle::BikeControllerComponent& bike);

    RaceRiskVehicle Risk;
    RacePaceStrategy Strategy;

    /// In each frame.
    void UpdateStatus(float deltaTime);

    bool IsActive() const { return _isActive; }  // he has stamina
    float StaminaNormalized() const { return _stamina / MostStamina; }
    bool IsLosingStamina() const { return Strategy.StaminaRate() < 0; }
    /// To what a race begins with.
    void RefillStamina();
    void DebugRefillStamina() { _stamina = MostStamina; }

    /// His strength has run out, so he goes on at Fast, unasked.
    Engine::Signal<> OnExhausted;

    bool CanAttack() const { return _canAttack; }
    Engine::Signal<bool> OnAttackAvailable;
    /// Whether he could.
    bool AttemptAttack();
    /// Asks nobody. It ends in a push, whatever came before.
    void ExecuteOvertakeLogic();

private:
    static constexpr float MostStamina = 100;

    void SetCanAttack(bool canAttack);
    void EndAttack();

    Vehicle::BikeControllerComponent& _bike;
    float _stamina = MostStamina;
    bool _isActive;
    bool _canAttack;
    Engine::Share<Timer::CountdownTimer> _attackTimer;
};

}  // namespace Orvane::Race
