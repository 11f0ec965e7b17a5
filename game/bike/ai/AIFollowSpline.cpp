#include "game/bike/ai/AIFollowSpline.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/Units.h"
#include "game/bike/ai/Bearing.h"
#include "game/core/utils/MathExtensions.h"

using Engine::Vector3;
using Orvane::Utils::Clamp;

namespace Orvane::Vehicle::AI {

namespace {

constexpr float LeastSkilledSpeed = 0.9f;     // of the limit
constexpr float LeastSkilledSight = 0.5f;     // of the distance that he looks ahead
constexpr float CalmOffsetSpeedShare = 0.4f;  // of the speed across the track, with nobody ahead
constexpr float NarrowestPass = 0.6f;         // m from one bike's middle to the other's
constexpr float EasyPass = 1.2f;
constexpr float FarthestAim = 2.5f;  // m across the track from where he is
constexpr float EdgeSight = 0.5f;    // s that he foresees his own drift
constexpr float EdgeReserve = 1;     // m of the zone at its edge, from where he steers back
constexpr float EdgeCaution = 0.5f;  // m by which he does, for each m too far: with more he weaves
constexpr float EaseFrom = 0.25f;    // m of such steering, in a bend, from where he eases off
constexpr float EaseFully = 0.75f;
constexpr float RealBend = 0.15f;  // radians from here to where he steers for
constexpr float OffsetShareAfterTouch = 0.75f;
constexpr float RoomUnderFlag = 2;  // m

float Between(float from, float to, float share) {
    return from + (to - from) * share;
}

void Restart(Timer::Timer& timer) {
    timer.IsRunning() ? timer.Reset() : timer.Start();
}

}  // namespace

struct AIFollowSpline::Bearings {
    Engine::Pose Place;
    Vector3 Forward;  // level
    float Speed = 0;
    float Skill = 0;
    float Progress = 0;
};

AIFollowSpline::AIFollowSpline(const Zelvic::RaceAIConfigAsset& config,
                               const CarInputWeights& weights, Zelvic::CarController& car,
                               Vehicle::RacingVehicle& racingVehicle)
    : _config(config),
      _weights(weights),
      _car(car),
      _racingVehicle(racingVehicle),
      _path(racingVehicle.AIPath()) {
    const float wander = config.LateralWanderConfig.Value;
    _lateralWander = Engine::Random::Shared().Float(-wander, wander);

    const float duration = config.AvoidanceConfig.StartFollowSplineDuration;
    _startTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, duration);
    _startTimer->OnTimerStop.Add(*this, &AIFollowSpline::BeginMerge);
    _mergeTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, duration);
    _mergeTimer->OnTimerFixedUpdate.Add(*this, &AIFollowSpline::Merge);
    _mergeTimer->OnTimerStop.Add(*this, &AIFollowSpline::EndMerge);

    car.CollisionAction.Add(*this, &AIFollowSpline::OnTouched);
    car.CollisionExitAction.Add(*this, &AIFollowSpline::OnTouched);
}

void AIFollowSpline::StartFollowSpline() {
    _isStarted = true;
    _mergeTimer->Stop(false);
    Restart(*_startTimer);
    MeasureStartOffset();
}

void AIFollowSpline::StopFollowSpline() {
    _isStarted = false;
    _startTimer->Stop(false);
    _mergeTimer->Stop(false);
    _horizontal = 0;
}

void AIFollowSpline::MeasureStartOffset() {
    const Zelvic::RoutePoint point = CurrentRoutePoint();
    const Vector3 right = Cross(Vector3::Up, point.Direction);
    _startOffset = Dot(Flat(_car.Position() - point.Position), right);
    _currentHorizontalOffset = TargetOffset = _startOffset;
}

void AIFollowSpline::BeginMerge() {
    _startOffsetAtMerge = _startOffset;
    Restart(*_mergeTimer);
}

void AIFollowSpline::Merge() {
    _startOffset = _startOffsetAtMerge * _mergeTimer->Progress();
}

void AIFollowSpline::EndMerge() {
    _startOffset = 0;
    TargetOffset = 0;
}

void AIFollowSpline::OnTouched() {
    if (_startOffset == 0) ResetCurrentHorizontalOffset();
}

void AIFollowSpline::ResetCurrentHorizontalOffset() {
    const Engine::Pose place{_car.Position(), _car.Rotation()};
    const float offset = -place.ToLocal(CurrentRoutePoint().Position).X;
    _currentHorizontalOffset = Between(_currentHorizontalOffset, offset, OffsetShareAfterTouch);
}

Zelvic::RoutePoint AIFollowSpline::CurrentRoutePoint() const {
    if (!_path) return {};
    return _path->GetRoutePoint(_racingVehicle.ProgressDistance());
}

void AIFollowSpline::SwitchCurrentAIPath(std::string_view pathName) {
    _racingVehicle.UpdateNewPath(pathName);
    _path = _racingVehicle.AIPath();
}

void AIFollowSpline::UpdateFollowSpline() {
    if (_isStarted) ForwardMove();
}

void AIFollowSpline::ForwardMove() {
    if (!_path) return;
    const Engine::Pose place{_car.Position(), _car.Rotation()};
    const Bearings now{.Place = place,
                       .Forward = Flat(place.Rotation * Vector3::Forward).Normalized(),
                       .Speed = _car.CurrentSpeed(),
                       .Skill = Clamp(_config.AIProfile.DrivingSkill),
                       .Progress = _racingVehicle.ProgressDistance()};
    LookAhead(now);

    const float limit =
        _racingVehicle.ProgressPoint().SpeedLimit * Between(LeastSkilledSpeed, 1, now.Skill);
    const float wanted = SpeedUnderFlag(SpeedBehind(WantedSpeed(now)));
    const float missing = std::min(limit, wanted) - now.Speed;
    const float pedal = Clamp(missing / (missing < 0 ? BrakeSensitivity : AccelSensitivity), -1, 1);
    WatchEdges();
    _acceleration = std::max(pedal, 0.0f) * ThrottleOutOfBend();
    _brakeReverse = std::max(-pedal, 0.0f);

    ChooseOffset();
    Steer(now);
}

void AIFollowSpline::LookAhead(const Bearings& now) {
    const Zelvic::BaseAIConfig& config = _config.AIConfig;
    const float sight =
        TurnPredictionMultipliers.SumOfOffsets() * Between(LeastSkilledSight, 1, now.Skill);
    _targetPoint =
        _path->GetRoutePoint(now.Progress + sight * (config.OffsetToTargetPoint +
                                                     config.SpeedFactorToTargetPoint * now.Speed));
    _turnPredictionPoint = _path->GetRoutePosition(
        now.Progress +
        sight * (config.OffsetTurnPrediction + config.SpeedFactorToTurnPrediction * now.Speed));

    const Zelvic::RoutePoint& here = _racingVehicle.ProgressPoint();
    _vehicleOffset =
        Dot(Flat(now.Place.Position - here.Position), Cross(Vector3::Up, here.Direction));
}

float AIFollowSpline::WantedSpeed(const Bearings& now) const {
    const Zelvic::BaseAIConfig& config = _config.AIConfig;
    const Vector3 toBend = Flat(_turnPredictionPoint.Position - now.Place.Position);
    const Vector3 seen = Flat(now.Place.Rotation.Inverse() * toBend);
    const float turnAngle = std::abs(BearingBetween(Vector3::Forward, seen));
    const float straightness =
        Clamp(1 - turnAngle / (config.LookAngleSpeedFactor + TurnAngleLimitOffsets.SumOfOffsets()));

    const float slowest = config.MinSpeed + MinSpeedCorneringBonus.SumOfOffsets();
    const float limit =
        _racingVehicle.ProgressPoint().SpeedLimit * Between(LeastSkilledSpeed, 1, now.Skill);
    float wanted = Clamp(Between(slowest, limit, straightness), slowest, config.MaxSpeed);
    wanted += SpeedLimitOffsets.SumOfOffsets() / Engine::KilometresPerHour;
    if (_racingVehicle.IsFinished()) wanted = Clamp(wanted, slowest, config.EndRaceMaxSpeed);
    return wanted;
}

float AIFollowSpline::SpeedBehind(float wanted) const {
    const Engine::RigidBody* ahead = AheadCar.Get();
    if (!ahead) return wanted;
    const float speedAhead = ahead->Velocity().Length() * YellowFlagSpeedLimiter;
    const float farness = Clamp(DistanceToAheadCollider / _config.RaceAIConfig.ObstacleHitDistance);
    const float patient = std::min(wanted, Between(speedAhead, wanted, farness));
    // In the pits bikes pull out right ahead of him.
    if (_racingVehicle.IsPitstop()) return patient;
    // Only who is right before his wheel holds him up: nobody whom he would ride past, or who is
    // round the bend already.
    const Vector3 right = Cross(Vector3::Up, _racingVehicle.ProgressPoint().Direction);
    const float beside = std::abs(Dot(ahead->Position() - _car.Position(), right));
    const float freedom = Clamp((beside - NarrowestPass) / (EasyPass - NarrowestPass));
    const float boldness = Between(_config.AIProfile.Aggressiveness, 1, freedom);
    return Between(patient, wanted, Clamp(boldness * YellowFlagModifier));
}

// Nobody passes under a yellow flag, on whatever line. Who is farther from the next one than he
// should be makes up for it within a second. Who is nearer takes twice as long, or the last of a
// dense pack would nearly stop: each waits for all those ahead of him.
float AIFollowSpline::SpeedUnderFlag(float wanted) const {
    const RacingVehicle* const next =
        YellowFlagModifier == 0 ? _racingVehicle.NextAhead() : nullptr;
    if (!next) return wanted;
    const float gap = next->ProgressDistance() - _racingVehicle.ProgressDistance() - RoomUnderFlag;
    const float speedAhead = next->Controller().CurrentSpeed() * YellowFlagSpeedLimiter;
    return std::min(wanted, speedAhead + (gap < 0 ? gap / 2 : gap));
}

float AIFollowSpline::InZone(float offset) const {
    const float beyond = _config.OvertakeConfig.OvertakeSplineOffset;
    return Clamp(offset, -(_targetPoint.OvertakeZoneLeft + beyond),
                 _targetPoint.OvertakeZoneRight + beyond);
}

void AIFollowSpline::ChooseOffset() {
    TargetOffset = InZone(TargetOffset);

    // Off the grid everybody keeps his lane.
    if (_startOffset != 0) {
        _currentHorizontalOffset = InZone(_startOffset);
        return;
    }
    const Zelvic::RaceAIConfig& config = _config.RaceAIConfig;
    const float speed = AheadCar ? config.ChangeHorizontalOffsetSpeedAheadCar *
                                       (1 - DistanceToAheadCollider / config.ObstacleHitDistance)
                                 : config.ChangeHorizontalOffsetSpeed * CalmOffsetSpeedShare;
    _currentHorizontalOffset = Utils::MoveTowards(_currentHorizontalOffset, TargetOffset,
                                                  speed * Engine::Time::PhysicsStep);
    // Whoever was pushed wide comes back bit by bit instead of shooting across.
    _currentHorizontalOffset =
        Clamp(_currentHorizontalOffset, _vehicleOffset - FarthestAim, _vehicleOffset + FarthestAim);
    _currentHorizontalOffset = InZone(_currentHorizontalOffset);
}

// Out of a bend the road's edge comes nearer while the bike still drifts toward it. He sees where
// that leads as long as he can still steer against it.
void AIFollowSpline::WatchEdges() {
    _soonTooWide = 0;
    if (_racingVehicle.IsPitstop()) return;  // its lane is as wide as the line
    const Vector3 right = Cross(Vector3::Up, _racingVehicle.ProgressPoint().Direction);
    const float soon = _vehicleOffset + Dot(_car.RB().Velocity(), right) * EdgeSight;
    const auto safe = [](float zone) { return std::max(zone - EdgeReserve, 0.0f); };
    const float inside =
        Clamp(soon, -safe(_targetPoint.OvertakeZoneLeft), safe(_targetPoint.OvertakeZoneRight));
    _soonTooWide = Clamp((soon - inside) * EdgeCaution, -FarthestAim, FarthestAim);
}

// In a bend steering back may not be enough: less speed keeps him on the road.
float AIFollowSpline::ThrottleOutOfBend() const {
    const float tooWide = (std::abs(_soonTooWide) - EaseFrom) / (EaseFully - EaseFrom);
    if (tooWide <= 0) return 1;
    const Vector3 right = Cross(Vector3::Up, _racingVehicle.ProgressPoint().Direction);
    const float bend = std::abs(Dot(_targetPoint.Direction.Normalized(), right)) / RealBend;
    return 1 - Clamp(bend) * Clamp(tooWide);
}

// His habit leads nobody off the track.
Vector3 AIFollowSpline::BesideLine() const {
    const Vector3 right = Cross(Vector3::Up, _targetPoint.Direction.Normalized());
    return right * (InZone(_currentHorizontalOffset - _lateralWander) - _soonTooWide);
}

void AIFollowSpline::Steer(const Bearings& now) {
    const Zelvic::BaseAIConfig& config = _config.AIConfig;
    const Vector3 beside = BesideLine();
    const auto bearingOf = [&](const Zelvic::RoutePoint& point) {
        const Vector3 way = Flat(point.Position + beside - now.Place.Position);
        return BearingBetween(now.Forward, way) / _car.Steer.MaxSteerAngle;
    };

    // Nobody is pushed off the track.
    const float nudge = HorizontalInputOffset * _soonTooWide > 0 ? 0 : HorizontalInputOffset;
    const float steering = bearingOf(_targetPoint) * config.SetSteerAngleMultiplier + nudge;
    _horizontal =
        Clamp(steering * (1 - _startTimer->Progress()), HorizontalClamp.X, HorizontalClamp.Y);
    _car.HorizontalTargetControl =
        bearingOf(_turnPredictionPoint) * config.SetRollAngleMultiplier + nudge;
}

}  // namespace Orvane::Vehicle::AI
