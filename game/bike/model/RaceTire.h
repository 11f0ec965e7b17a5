#pragma once

#include "engine/base/Color.h"
#include "engine/base/Signal.h"
#include "game/bike/model/RaceTiresData.h"
#include "game/driving/controllers/FloatProvider.h"

namespace Orvane::Race {

struct RaceSession;

/// One tyre. It wears with the way that it has rolled, and holds and drives less as it does.
class RaceTire : public Engine::Owner {
public:
    enum class RaceTireState { Optimal, Standard, Degraded };

    /// Without a circuit it wears as on a plain one.
    RaceTire(const RaceTiresData& tuning, TirePosition position, const RaceSession& race);

    /// A new one.
    void SetTire(TireType type);
    TireType Type() const { return _data->Type; }
    const RaceTireData& GetTireData() const { return *_data; }
    TirePosition GetPosition() const { return _position; }

    /// `distance` is in m along the line, `acceleration` in m/s² along the bike.
    void UpdateTireDistanceTraveled(float distance, float acceleration);
    float GetDurability() const { return _durability; }              // from 1, new, to 0
    float GetDistanceTraveled() const { return _distanceTraveled; }  // m of wear
    RaceTireState GetStateForDurability() const;
    Engine::Color GetColorForDurability() const;
    /// Once for each change while it rolls; a new tyre doesn't count.
    Engine::Signal<const RaceTire&> OnRaceTireStateChanged;

    float GetStiffnessMultiplier() const { return _stiffness; }
    float GetMaxTorqueMultiplier() const { return _torque; }

    /// Whoever has a say in how fast it wears.
    Zelvic::FloatProviders DegradationMultipliers;

private:
    void FollowWear();

    const RaceTiresData& _tuning;
    const TirePosition _position;
    const RaceTireData* _data = nullptr;
    float _raceDegradation;  // of the circuit and the kind of race
    float _distanceTraveled = 0;
    float _durability = 1;
    RaceTireState _state = RaceTireState::Optimal;
    float _compoundStiffness = 1;
    float _compoundTorque = 1;
    // Asked for by wheel and engine in each step, and changed only by wear.
    float _stiffness = 1;
    float _torque = 1;
};

}  // namespace Orvane::Race
