// The engine and the gearbox of a car.

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/wheels/Wheel.h"

namespace Zelvic {
namespace {

using Orvane::Utils::Clamp;

constexpr float ThrottleThatStarts = 0.5f;
constexpr float FreeRevs = 1000;         // turns a minute above the present ones, without load
constexpr float FullLoadRevs = 300;      // turns a minute that are missing at full load
constexpr float OverRevAllowance = 400;  // turns a minute of the engine beyond its own speed
constexpr float SlippingSlip = 0.9f;     // normalised
constexpr float ThousandTurns = 0.001f;

/// Goes a share of the way to the target that depends on the time.
float Approach(float value, float target, float rate) {
    // The share is limited so that a high rate can't overshoot. A rate of 10 with a step of 0.02 s
    // covers a fifth of the gap.
    return value + (target - value) * Clamp(rate * Engine::Time::PhysicsStep);
}

}  // namespace

float CarController::EngineHealth() const {
    // A car without a damageable engine counts as being in full health.
    return EngineDamageableObject ? EngineDamageableObject->HealthPercent() : 1;
}

// Only begins the start: OnFrame counts the delay and then decides whether the engine runs. Calls
// during a start are ignored, so the delay isn't prolonged.
void CarController::StartEngine() {
    if (_isEngineStarting) return;
    _isEngineStarting = true;
    _engineStartTime = 0;
    _engineRPM = 0;
    OnStartEngineAction.Raise(StartEngineDelay);
}

void CarController::StopEngine() {
    _engineIsOn = false;
    _engineRPM = 0;
    OnStopEngineAction.Raise();
}

void CarController::OnFrame() {
    VehicleController::OnFrame();
    if (!_isEngineStarting) return;
    _engineStartTime += Engine::Time::FrameTime();
    if (_engineStartTime < StartEngineDelay) {
        // The delay can't be zero here, since the elapsed time is below it. The revs rise with the
        // square: after half the delay they are at a quarter of MinRPM.
        const float share = _engineStartTime / StartEngineDelay;
        _engineRPM = Engine.MinRPM * share * share;
        return;
    }
    _isEngineStarting = false;
    _engineRPM = Engine.MinRPM;
    // A damaged engine may fail; the next throttle tries again.
    _engineIsOn = !EngineDamageableObject || EngineHealth() >= Engine::Random::Shared().Float(0, 1);
}

void CarController::PlayBackfireWithProbability(float probability) {
    if (probability >= Engine::Random::Shared().Float(0, 1)) BackFireAction.Raise();
}

void CarController::UpdateEngine() {
    if (!_engineIsOn) {
        if (_isEngineStarting) return;
        _engineRPM = _currentBrake = _currentAcceleration = _currentTurbo = 0;
        // Goes by the throttle read at the end of the previous step.
        if (CarControl && _acceleration > ThrottleThatStarts) StartEngine();
        return;
    }

    const bool isDriven = CarControl && !BlockControl;
    // In reverse the brake drives and the throttle brakes.
    const bool isSwapped = IsLocalVehicle && Gearbox.AutomaticGearBox && _currentGear < 0;
    const float throttle = isDriven ? (isSwapped ? _brakeReverse : _acceleration) : 0;
    _currentBrake = isDriven ? (isSwapped ? _acceleration : _brakeReverse) : 0;
    UpdateTractionControl(throttle);
    // Damage weakens the engine through the throttle: at half health, full throttle counts as 0.5.
    _currentAcceleration = throttle * EngineHealth();

    UpdateRevs();
    UpdateTurbo();

    _inBoost = Engine.EnableBoost && isDriven && _boost && _boostAmount > 0;
    // Boost is spent by time, whatever the throttle is.
    if (_inBoost) _boostAmount = std::max(0.0f, _boostAmount - Engine::Time::PhysicsStep);
}

void CarController::UpdateTractionControl(float throttle) {
    _tcsMultiplier = 1;
    if (Steer.TCS <= 0 || throttle <= 0.1f || _driveWheels.empty()) return;
    float slip = 0;
    for (const Engine::Ref<Wheel>& wheel : _driveWheels)
        slip += wheel->ForwardSlipNormalized();
    slip /= static_cast<float>(_driveWheels.size());
    // With a TCS of 1, the full torque remains up to a mean slip of 1, half of it at 1.25, and
    // none from 1.5 on.
    _tcsMultiplier = Clamp(2 * (2 - (Steer.TCS * 0.5f + slip)));
}

float CarController::DriveWheelRPM() const {
    float sum = 0;
    int count = 0;
    for (const Engine::Ref<Wheel>& wheel : _driveWheels) {
        if (!wheel->IsEnabled()) continue;
        sum += wheel->RPM();
        ++count;
    }
    // Without an enabled driven wheel there is nothing to average, and MinRPM stands in.
    return count > 0 ? sum / static_cast<float>(count) : Engine.MinRPM;
}

void CarController::UpdateRevs() {
    // While the cut-off lasts, the revs sink toward their target whatever the wheels do. In the
    // step after the timer has run out, the flag is cleared and the normal calculation below
    // resumes at once.
    if (_inCutOff) {
        if (_cutOffTimer > 0) {
            _cutOffTimer -= Engine::Time::PhysicsStep;
            _engineRPM =
                Approach(_engineRPM, Engine.TargetCutOffRPM, Engine.RPMEngineToRPMWheelsFast);
        } else {
            _engineRPM = Engine.TargetCutOffRPM;
            _inCutOff = false;
        }
    }

    _engineLoad = 0;
    if (!_inCutOff) {
        const float wheelRPM = DriveWheelRPM();
        // In neutral, or against the wheels, nothing holds the engine back.
        const bool isFree = wheelRPM * static_cast<float>(_currentGear) <= 0 && !_inHandBrake;
        // Free at 2000 turns, half throttle gives a target of 1500, while full throttle keeps it
        // 1000 ahead until MaxRPM stops it. Coupled, 500 turns of the wheels at a ratio of 8 give
        // 4000.
        float target = isFree ? (_engineRPM + FreeRevs) * _currentAcceleration
                              : std::abs(wheelRPM * _allGearsRatio[CurrentGearIndex()]);
        if (!Gearbox.HasRGear && _currentGear == -1) target = 0;
        _targetRPM = std::clamp(target, Engine.MinRPM, Engine.MaxRPM);

        const bool isPulling = _currentAcceleration > 0.1f && _targetRPM > _engineRPM;
        // Taken before the revs move below, as the load is the gap that is still open: 150 missing
        // turns at full throttle make 0.5. Revs that are too high make it negative.
        const float missing = std::clamp(_targetRPM - _engineRPM, -FullLoadRevs, FullLoadRevs);
        _engineLoad = missing / FullLoadRevs * _currentAcceleration;
        _engineRPM =
            Approach(_engineRPM, _targetRPM,
                     isPulling ? Engine.RPMEngineToRPMWheelsFast : Engine.RPMEngineToRPMWheelsSlow);
    }

    // Also checked during a cut-off, so the timer starts again as long as the revs haven't dropped
    // below the limit.
    if (_engineRPM < Engine.CutOffRPM) return;
    PlayBackfireWithProbability();
    _inCutOff = true;
    _cutOffTimer = Engine.CutOffTime;
}

void CarController::UpdateTurbo() {
    if (!Engine.EnableTurbo) return;
    const float revs = Clamp(_engineRPM / Engine.CutOffRPM);
    // Pressure is let off during a gear change and at little throttle. When it builds up, the rate
    // grows with the revs, so the turbo lags at low ones.
    const float target = _changeGearTimer > 0 || _currentAcceleration < 0.2f ? 0 : revs;
    _currentTurbo = Approach(
        _currentTurbo, target,
        target > _currentTurbo ? revs * Engine.TurboIncreaseSpeed : Engine.TurboDecreaseSpeed);
}

float CarController::CurrentMotorTorque() const {
    // Despite the name this is a factor, which DriveWheels multiplies by MaxMotorTorque. The curve
    // is read in thousands of turns, 4.5 for 4500.
    float torque = Engine.MotorTorqueFromRpmCurve.At(_engineRPM * ThousandTurns) *
                   (1 + _currentTurbo * Engine.TurboAdditionalTorque);
    if (_inBoost) torque *= 1 + Engine.BoostAdditionalPower;
    if (Steer.TCS > 0) torque *= _tcsMultiplier;
    // A limit of zero or less means none. With a limit of 40, half the torque is left at 30.
    const float limit = Engine.CurrentSpeedLimit();
    // All of it up to half the limit, nothing at the limit.
    return limit > 0 ? torque * Clamp((limit - CurrentSpeed()) / (limit * 0.5f)) : torque;
}

void CarController::SetGear(int gear) {
    // Listeners hear of real changes only.
    if (gear == _currentGear) return;
    _currentGear = gear;
    OnChangeGearAction.Raise(gear);
}

void CarController::NextGear() {
    if (InChangeGear()) return;
    // With reverse, neutral and five gears the list has 7 entries; fifth gear is at index 6, so
    // there is no way up from it.
    if (CurrentGearIndex() + 1 >= static_cast<int>(_allGearsRatio.size())) return;
    SetGear(_currentGear + 1);
    _changeGearTimer = Gearbox.ChangeUpGearTime;
    PlayBackfireWithProbability();
}

void CarController::PrevGear() {
    // From neutral this leads into reverse, which is the lowest.
    if (InChangeGear() || _currentGear < 0) return;
    SetGear(_currentGear - 1);
    _changeGearTimer = Gearbox.ChangeDownGearTime;
}

void CarController::ResetGearAndRPM() {
    _engineRPM = Engine.MinRPM;
    SetGear(0);
}

void CarController::UpdateTransmission() {
    const bool isIdle = _currentAcceleration == 0 || (!Gearbox.HasRGear && _currentGear < 0);
    if (isIdle) {
        for (const Engine::Ref<Wheel>& wheel : _driveWheels)
            wheel->SetMotorTorque(0);
    } else {
        DriveWheels();
    }

    // Counted down after the wheels were driven, so the step in which a change ends still has no
    // torque.
    if (_changeGearTimer > 0) _changeGearTimer -= Engine::Time::PhysicsStep;
    if (_changeGearTimer > 0 || !Gearbox.AutomaticGearBox || !IsLocalVehicle) return;
    UpdateAutomaticGearbox();
}

void CarController::DriveWheels() {
    const float ratio = _allGearsRatio[CurrentGearIndex()];
    // The sign of the ratio carries over: in reverse the torque is negative, in neutral it is
    // zero.
    const float full =
        InChangeGear() ? 0 : _currentAcceleration * CurrentMotorTorque() * MaxMotorTorque() * ratio;
    const float engineRPM = ratio == 0 ? 0 : _engineRPM / ratio;  // as the wheels see it
    for (const Engine::Ref<Wheel>& wheel : _driveWheels) {
        float torque = full;
        const float wheelRPM = wheel->RPM();
        if (engineRPM != 0 && engineRPM * wheelRPM >= 0) {
            // A wheel that outruns the engine is braked by it.
            const float excess =
                std::abs(wheelRPM) / (std::abs(OverRevAllowance / ratio) + std::abs(engineRPM));
            if (excess >= 1) torque = full * (1 - excess);
        }
        wheel->SetMotorTorque(torque);
    }
}

void CarController::UpdateAutomaticGearbox() {
    bool isSlipping = false;
    bool isGrounded = false;
    float wheelRPM = 0;
    for (const Engine::Ref<Wheel>& wheel : _driveWheels) {
        isSlipping |= wheel->ForwardSlipNormalized() > SlippingSlip;
        isGrounded |= wheel->IsGrounded();
        wheelRPM += wheel->RPM();
    }

    // The list also holds reverse and neutral, so 7 entries mean that fifth is the last gear.
    const int lastGear = static_cast<int>(_allGearsRatio.size()) - 2;
    // Rolling back down a slope, the engine revs freely: a higher gear would never get it up there.
    const bool isDriving = isGrounded && !isSlipping && wheelRPM > 0;
    if (isDriving && _engineRPM > Engine.RPMToNextGear && _currentGear >= 0 &&
        _currentGear < lastGear) {
        NextGear();
    } else if (_currentGear > 1 || (_currentGear == 1 && _engineRPM + 10 <= Engine.MinRPM)) {
        // What the engine would turn at in the gear below: 3000 turns at a ratio of 8 become 4500
        // at 12. The margin in the check below keeps a shift down from being followed at once by
        // one up.
        const float lower = _engineRPM / _allGearsRatio[CurrentGearIndex()] *
                            _allGearsRatio[CurrentGearIndex() - 1];
        if (Engine.RPMToNextGear > lower + Engine.RPMToPrevGearDiff) PrevGear();
    }

    // From neutral the pedals choose the direction, and the brake wins if both are pressed.
    // SetGear is called directly, so no shifting time passes.
    if (_currentGear == 0) {
        if (_currentBrake > 0) {
            SetGear(-1);
        } else if (_currentAcceleration > 0) {
            SetGear(1);
        }
    } else if (_currentAcceleration == 0 &&
               (VehicleDirection() == 0 || (_currentGear < 0 && wheelRPM >= 0))) {
        // Back to neutral once the car stands, or rolls forward in reverse, without drive; only
        // from there can the direction be chosen anew.
        SetGear(0);
    }
}

}  // namespace Zelvic
