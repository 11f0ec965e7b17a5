#pragma once

#include "game/driving/wheels/Wheel.h"
#include "game/race/model/RaceTire.h"

namespace Orvane::Race {

/// The two tyres of a bike, which have a say in their wheels' grip.
class RaceTires {
public:
    RaceTires(Zelvic::Wheel& frontWheel, Zelvic::Wheel& rearWheel);
    void Dispose();

    RaceTire FrontTire;
    RaceTire RearTire;

    /// In each physics step on the ground; `distance` is in m along the line.
    void UpdateTires(float distance) {}

private:
    Engine::Ref<Zelvic::Wheel> _frontWheel;
    Engine::Ref<Zelvic::Wheel> _rearWheel;
};

}  // namespace Orvane::Race
