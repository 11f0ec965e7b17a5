/*
 * Ties each tyre's stiffness multiplier to its wheel on construction and unties it in Dispose.
 */
#include "game/race/model/RaceTires.h"

namespace Orvane::Race {

namespace {

Zelvic::FloatProvider GripOf(const RaceTire& tire) {
    return Zelvic::FloatProvider::Of<&RaceTire::GetStiffnessMultiplier>(tire);
}

}  // namespace

RaceTires::RaceTires(Zelvic::Wheel& frontWheel, Zelvic::Wheel& rearWheel)
    : _frontWheel(&frontWheel), _rearWheel(&rearWheel) {
    frontWheel.AddStiffnessMultiplier(GripOf(FrontTire));
    rearWheel.AddStiffnessMultiplier(GripOf(RearTire));
}

// The providers are built anew from the same tyre members, so they match those added in the
// constructor. Each wheel is tested by itself, as either may be gone.
void RaceTires::Dispose() {
    if (_frontWheel) _frontWheel->RemoveStiffnessMultiplier(GripOf(FrontTire));
    if (_rearWheel) _rearWheel->RemoveStiffnessMultiplier(GripOf(RearTire));
}

}  // namespace Orvane::Race
