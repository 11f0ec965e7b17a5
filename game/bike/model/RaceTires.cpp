/*
 * Joins the front and rear tyre to their wheels and wears both in each step. A wheel gets a
 * provider bound to its tyre's stiffness, so wear reaches the grip without being passed on by
 * hand. UpdateTires works out how hard the bike brakes or pulls, and hands both tyres the same
 * distance and acceleration.
 */
#include "game/bike/model/RaceTires.h"

#include "engine/base/Time.h"

namespace Orvane::Race {

namespace {

// Adding and removing both go through here, so that they name the same method of the same tyre.
Zelvic::FloatProvider GripOf(RaceTire& tire) {
    return Zelvic::FloatProvider::Of<&RaceTire::GetStiffnessMultiplier>(tire);
}

}  // namespace

RaceTires::RaceTires(const RaceTiresData& tuning, Zelvic::Wheel& frontWheel,
                     Zelvic::Wheel& rearWheel, const RaceSession& race)
    : FrontTire(tuning, TirePosition::FRONT, race),
      RearTire(tuning, TirePosition::REAR, race),
      _frontWheel(&frontWheel),
      _rearWheel(&rearWheel) {
    frontWheel.AddStiffnessMultiplier(GripOf(FrontTire));
    rearWheel.AddStiffnessMultiplier(GripOf(RearTire));
}

// To be called before the tyres go away, since the wheels' providers refer to them.
void RaceTires::Dispose() {
    if (_frontWheel) _frontWheel->RemoveStiffnessMultiplier(GripOf(FrontTire));
    if (_rearWheel) _rearWheel->RemoveStiffnessMultiplier(GripOf(RearTire));
}

void RaceTires::UpdateTires(const Engine::RigidBody& body, Engine::Vector3 forward,
                            float distance) {
    const Engine::Vector3 change = body.Velocity() - _previousVelocity;
    _previousVelocity = body.Velocity();
    // A loss of 0.4 m/s along the bike in a step of 0.02 s makes -20 m/s². Only the sign matters
    // to the load and the wear; at exactly 0 the rear counts as loaded.
    const float acceleration = Dot(forward, change) / Engine::Time::PhysicsStep;
    _tireStress = acceleration < 0 ? TirePosition::FRONT : TirePosition::REAR;
    FrontTire.UpdateTireDistanceTraveled(distance, acceleration);
    RearTire.UpdateTireDistanceTraveled(distance, acceleration);
}

void RaceTires::AddTireDegradationMultiplier(Zelvic::FloatProvider provider) {
    FrontTire.DegradationMultipliers.Add(provider);
    RearTire.DegradationMultipliers.Add(provider);
}

void RaceTires::RemoveTireDegradationMultiplier(Zelvic::FloatProvider provider) {
    FrontTire.DegradationMultipliers.Remove(provider);
    RearTire.DegradationMultipliers.Remove(provider);
}

}  // namespace Orvane::Race
