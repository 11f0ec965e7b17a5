/*
 * Picks a pace mode for each bike that the computer rides. A timer, whose period depends on the
 * difficulty, lets decisions through only now and then. Each decision follows the risk value while
 * that is active, and otherwise throttle, stamina, tyres and the rider ahead. The overall switch
 * must be on, and the bike's own too, before anything is changed.
 */
#include "game/race/strategy/AIDriveMode.h"

#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/RaceSession.h"

#include <algorithm>

namespace Orvane::Race {

// The switches take their size from the member, as the parameter is already moved from; _bikes
// must stay declared before them.
AIDriveMode::AIDriveMode(const AIStrategyConfig& config, float difficulty, Bikes bikes, bool active)
    : _config(config),
      _difficulty(difficulty),
      _bikes(std::move(bikes)),
      _switches(_bikes.size(), active),
      _active(active) {}

void AIDriveMode::SetIndividual(std::size_t bike, bool value) {
    if (bike >= _switches.size()) return;
    _switches[bike] = value;
    // The overall switch follows the single ones here, so handing over a rider also undoes an
    // earlier EnableAI(false).
    _active = std::ranges::find(_switches, true) != _switches.end();
}

void AIDriveMode::UpdateType(float delta) {
    if (!_active) return;
    _elapsed += delta;
    if (_elapsed < _config.DriveModeUpdateFrequency.At(_difficulty)) return;
    // The overshoot is dropped: with a period of 0.5 s and frames of 0.2 s, a decision falls every
    // 0.6 s.
    _elapsed = 0;

    for (std::size_t i = 0; i < _bikes.size(); ++i) {
        if (!_switches[i] || !_bikes[i]) continue;
        RacePaceVehicle& pace = _bikes[i]->RacePaceVehicle();
        // An attack goes on until its time is up.
        if (pace.Strategy.CurrentMode() == PaceMode::Attack) continue;
        const PaceMode decision = Decide(*_bikes[i]);
        if (decision == pace.Strategy.CurrentMode()) continue;
        if (decision == PaceMode::Attack) {
            pace.AttemptAttack();
        } else {
            pace.Strategy.SetMode(decision);
        }
    }
}

PaceMode AIDriveMode::Decide(Vehicle::BikeControllerComponent& bike) const {
    const RacePaceVehicle& pace = bike.RacePaceVehicle();
    if (pace.Risk.IsActive()) return DecidePaceModeRisk(pace.Risk.CurrentValueNormalized());
    const Vehicle::RacingVehicle& vehicle = bike.RacingVehicle();
    return DecidePaceMode({.Accel = bike.CurrentAcceleration(),
                           .Brake = bike.CurrentBrake(),
                           .Stamina = pace.StaminaNormalized(),
                           .TireDurability = bike.RaceTires().GetMinTireDurability(),
                           .AheadCar = bool(bike.FollowSpline().AheadCar),
                           .CanAttack = pace.CanAttack(),
                           .IsLastLap = vehicle.CurrentLap() >= vehicle.Session().TotalLaps});
}

PaceMode AIDriveMode::DecidePaceMode(const Situation& situation) const {
    constexpr float Reserve = 0.1f;  // of stamina, so that they don't change their minds at once
    // Worn tyres come first and rule out even an attack.
    if (situation.TireDurability < _config.TireDegradationCriticalThreshold.At(_difficulty))
        return PaceMode::Fast;
    const bool wantsToAttack =
        situation.IsLastLap ? situation.CanAttack
                            : situation.Stamina >= _config.StaminaAttackThreshold.At(_difficulty);
    if (situation.AheadCar && wantsToAttack) return PaceMode::Attack;
    // Off the throttle, braking gives Eco and mere rolling gives Fast.
    if (situation.Accel <= 0) return situation.Brake > 0 ? PaceMode::Eco : PaceMode::Fast;
    // With a threshold of 0.3 he pushes only above 0.4 of stamina; on the last lap, above 0.1.
    const float kept = situation.IsLastLap ? 0 : _config.StaminaWastingThreshold.At(_difficulty);
    return situation.Stamina > kept + Reserve ? PaceMode::Push : PaceMode::Fast;
}

PaceMode AIDriveMode::DecidePaceModeRisk(float riskValue) const {
    const float difficulty = std::clamp(_difficulty, 0.0f, 1.0f);
    // At difficulty 0.5 the bounds are 0.8 and 0.5: a risk of 0.9 gives Eco, 0.6 Fast, 0.4 Push
    // and 0.2 Attack. Harder riders bear more risk before they ease off.
    const float upper = 0.7f + 0.2f * difficulty;
    const float middle = 0.3f + 0.4f * difficulty;
    if (riskValue >= upper) return PaceMode::Eco;
    if (riskValue >= middle) return PaceMode::Fast;
    return riskValue <= middle - 0.2f ? PaceMode::Attack : PaceMode::Push;
}

}  // namespace Orvane::Race
