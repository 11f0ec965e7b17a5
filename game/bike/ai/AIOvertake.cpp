/*
 * Turns what a rider sees into a line beside the usual one and a push to that side. SetOvertaking
 * first decides whether he passes; if not, DecreaseInputs takes the offsets and the weight one
 * step toward zero, so a pass fades out over several calls. The wanted offset goes straight to
 * AIFollowSpline, which moves toward it at its own pace.
 */
#include "game/bike/ai/AIOvertake.h"

#include "engine/base/Time.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/core/utils/MathExtensions.h"

namespace Orvane::Vehicle::AI {

AIOvertake::AIOvertake(const Zelvic::RaceAIConfigAsset& config,
                       IVehicleControllerComponent& vehicle,
                       const Zelvic::VehicleController& controller)
    : _config(config), _body(controller.RB()), _followSpline(vehicle.FollowSpline()) {}

// Being very close is enough by itself, even if the one ahead is faster.
bool AIOvertake::NeedOvertaking(const Engine::RigidBody* aheadCar, float distanceToAheadCar) const {
    if (!aheadCar) return false;
    const Zelvic::OvertakeConfig& config = _config.OvertakeConfig;
    const float lead = _body.Velocity().Length() - aheadCar->Velocity().Length();
    return lead > config.OvertakeSpeedDelta || distanceToAheadCar < config.OvertakeMinDistance;
}

void AIOvertake::SetOvertaking(const Engine::RigidBody* aheadCar, bool leftOrRightCar,
                               float distanceToAheadCar, float targetOffset) {
    _isOvertaking = leftOrRightCar || NeedOvertaking(aheadCar, distanceToAheadCar);
    if (!_isOvertaking) return DecreaseInputs();

    const Zelvic::OvertakeConfig& config = _config.OvertakeConfig;
    const float beyond = distanceToAheadCar - config.OvertakeMinDistance;
    const float range = config.OvertakeMaxDistance - config.OvertakeMinDistance;
    // With limits of 2 and 10 m, somebody 4 m ahead gives 1 - 2 / 8 = 0.75. If the limits leave no
    // range, whoever is beyond the minimum gives 0 instead of a division by zero.
    const float closeness = beyond <= 0 ? 1 : range > 0 ? 1 - Utils::Clamp(beyond / range) : 0;

    const float step = config.OvertakeInputChangeSpeed * Engine::Time::FrameTime();
    _targetOffset = Utils::MoveTowards(_targetOffset, targetOffset, step);
    _inputWeight = Utils::MoveTowards(_inputWeight, config.OvertakeInputWeight, step);
    // The eased offset decides, so the push changes sides only once that offset has crossed zero.
    const float side = static_cast<float>((_targetOffset > 0) - (_targetOffset < 0));
    _horizontal = config.MaxOvertakeInput * closeness * side;
    _followSpline.TargetOffset = targetOffset;
}

void AIOvertake::DecreaseInputs() {
    const float step = _config.OvertakeConfig.OvertakeInputChangeSpeed * Engine::Time::FrameTime();
    _followSpline.TargetOffset = Utils::MoveTowards(_followSpline.TargetOffset, 0, step);
    _inputWeight = Utils::MoveTowards(_inputWeight, 0, step);
    _targetOffset = Utils::MoveTowards(_targetOffset, 0, step);
    _horizontal = _targetOffset;
}

}  // namespace Orvane::Vehicle::AI
