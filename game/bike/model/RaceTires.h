#pragma once

#include "engine/physics/RigidBody.h"
#include "game/bike/model/RaceTire.h"
#include "game/driving/wheels/Wheel.h"

namespace Orvane::Race {

/// The two tyres of a bike, which have a say in their wheels' grip.
class RaceTires {
public:
    RaceTires(const RaceTiresData& tuning, Zelvic::Wheel& frontWheel, Zelvic::Wheel& rearWheel,
              const RaceSession& race);
    void Dispose();

    RaceTire FrontTire;
    RaceTire RearTire;

    /// In each physics step on the ground; `distance` is in m along the line.
    void UpdateTires(const Engine::RigidBody& body, Engine::Vector3 forward, float distance);
    /// Which one has the load now.
    TirePosition TireStress() const { return _tireStress; }

    float GetAvgTireDurability() const {
        return (FrontTire.GetDurability() + RearTire.GetDurability()) / 2;
    }
    float GetMinTireDurability() const {
        return std::min(FrontTire.GetDurability(), RearTire.GetDurability());
    }
    void AddTireDegradationMultiplier(Zelvic::FloatProvider provider);
    void RemoveTireDegradationMultiplier(Zelvic::FloatProvider provider);

private:
    Engine::Ref<Zelvic::Wheel> _frontWheel;
    Engine::Ref<Zelvic::Wheel> _rearWheel;
    Engine::Vector3 _previousVelocity;
    TirePosition _tireStress = TirePosition::REAR;
};

}  // namespace Orvane::Race
