/*
 * Models the wear of a single tyre and what it costs in grip and drive. Each stretch rolled is
 * weighted into metres of wear, a curve of the compound turns their sum into durability, and two
 * more curves turn the lost durability into the multipliers for stiffness and torque. These are
 * stored, so whoever asks for them pays for no curve. Listeners hear of it when rolling carries
 * the durability into another state.
 */
#include "game/bike/model/RaceTire.h"

#include <algorithm>

#include "game/bike/vehicle/RaceSession.h"
#include "game/core/constants/K.h"
#include "game/core/constants/UIColors.h"
#include "game/tables/circuits/Tyres.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

constexpr float GrandPrixWear = 0.5f;  // its races are longer

float RaceDegradation(TirePosition position, const RaceSession& race) {
    // Braking wears the front and acceleration the rear, each by the circuit's own figure. A
    // figure of 1.2 becomes 0.6 where tyres last longer.
    const std::shared_ptr<TrackData>& track = race.Track;
    if (!track) return 1;
    const float ofTrack = position == TirePosition::FRONT ? track->GetBrakeDegradation()
                                                          : track->GetAccelerationDegradation();
    return race.Rules.HasLastingTires ? ofTrack * GrandPrixWear : ofTrack;
}

// A compound that names no balancing value here keeps a plain factor of 1.
float Factor(float TyreBalancing::* value) {
    return value ? BalancingData::Get().*value : 1;
}

}  // namespace

RaceTire::RaceTire(const RaceTiresData& tuning, TirePosition position, const RaceSession& race)
    : _tuning(tuning), _position(position), _raceDegradation(RaceDegradation(position, race)) {
    SetTire(TireType::SOFT);
}

void RaceTire::SetTire(TireType type) {
    // Points into the tuning, which therefore has to outlive the tyre. An unknown compound throws
    // here, before anything of the old tyre is changed.
    _data = &_tuning.GetRaceTireData(type);
    _distanceTraveled = 0;
    _durability = 1;
    _compoundStiffness = Factor(Tyres[type].Stiffness);
    _compoundTorque = Factor(Tyres[type].Torque);
    FollowWear();
}

void RaceTire::UpdateTireDistanceTraveled(float distance, float acceleration) {
    if (distance <= 0) return;
    // The factors weight only this stretch, so a multiplier that changes later leaves earlier wear
    // as it was.
    _distanceTraveled += _raceDegradation * DegradationMultipliers.Product() *
                         K::REAL_LIFE_SCALE_FACTOR * distance *
                         _data->GetDegradationMultiplier(_position, acceleration);
    // With a DurabilityMax of 10000, 2500 m of wear read the curve at 0.25. The clamp holds the
    // result in range whatever the curve gives.
    _durability = std::clamp(_data->DegradationCurve.At(_distanceTraveled / _data->DurabilityMax),
                             0.0f, 1.0f);
    FollowWear();

    // Compared after FollowWear, so that listeners already find the new multipliers.
    const RaceTireState state = GetStateForDurability();
    if (std::exchange(_state, state) != state) OnRaceTireStateChanged.Raise(*this);
}

void RaceTire::FollowWear() {
    _stiffness = _compoundStiffness * _data->StiffnessMultiplierCurve.At(1 - _durability);
    _torque = _compoundTorque * _data->MaxTorqueMultiplierCurve.At(1 - _durability);
}

RaceTire::RaceTireState RaceTire::GetStateForDurability() const {
    const BalancingData& balancing = BalancingData::Get();
    // Both thresholds belong to the better state, and the high one has to be tested first.
    if (_durability >= balancing.durabilityHighThreshold) return RaceTireState::Optimal;
    if (_durability >= balancing.durabilityLowThreshold) return RaceTireState::Standard;
    return RaceTireState::Degraded;
}

Engine::Color RaceTire::GetColorForDurability() const {
    switch (GetStateForDurability()) {
        case RaceTireState::Optimal:
            return UIColors::HighTireHealth;
        case RaceTireState::Standard:
            return UIColors::MediumTireHealth;
        default:
            return UIColors::LowTireHealth;
    }
}

}  // namespace Orvane::Race
