/*
 * Casts rays from a bike to find others ahead and beside it, then turns the hits into limits and
 * wishes for its steering. InitializeSensor places the probes from the vehicle's bounds and must
 * run first, since UpdateSensor does nothing before it. Each look takes one snapshot of the bike's
 * pose, refreshes what the probes see, and only then writes to AIFollowSpline and AIOvertake. The
 * two forward groups have delays of their own, so a look may pass on what they found earlier.
 */
#include "game/bike/ai/AISensor.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/ai/Bearing.h"
#include "game/core/utils/MathExtensions.h"
#include "game/driving/controllers/Settings.h"

using Engine::Vector3;
using Orvane::Utils::Clamp;

namespace Orvane::Vehicle::AI {

namespace {

constexpr float SensorInterval = 0.08f;  // s
// Larger than a real hit distance, so the first hit replaces it in a comparison, and AIOvertake
// gets no closeness from it.
constexpr float NobodyInSight = std::numeric_limits<float>::max();
constexpr float FrontProbeInset = 0.5f;  // m behind the bike's nose

// These index _sensors, in the order that Sensors() promises to its callers.
enum { FrontLeft, FrontRight, FrontCentre, RearLeft, RearRight };

}  // namespace

/// Where he is and how he leans while he looks around.
struct AISensor::View {
    Vector3 Position;
    Vector3 Forward;  // along the bike
    Vector3 LevelForward;
    Vector3 LevelRight;
    float RollSine = 0;  // positive to the left
    float Shift = 0;     // of all eyes, toward the side he leans to

    // Height is added along the world's up, so the eyes don't sink toward the ground when the bike
    // leans.
    Vector3 OriginOf(Vector3 start, float ahead) const {
        return Position + LevelRight * (start.X + Shift) + LevelForward * ahead +
               Vector3::Up * start.Y;
    }
};

// The controller is looked up only when a different body appears. Losing sight clears the body but
// keeps the controller, so the same bike coming back costs no new lookup. Callers must therefore
// check Body() before they rely on Controller().
void Neighbour::See(Engine::RigidBody* body) {
    if (body && _known != body) {
        _known = body;
        _controller = body->GetObject().Get<IVehicleControllerComponent>();
    }
    if (_body != body) _body = body;
}

// The detection mask is read once here, so a later change of the layer setting doesn't reach this
// sensor.
AISensor::AISensor(const Zelvic::RaceAIConfigAsset& config, IVehicleControllerComponent& own,
                   const Zelvic::VehicleController& vehicle)
    : _config(config),
      _vehicle(vehicle),
      _followSpline(own.FollowSpline()),
      _overtakeControl(own.OvertakeControl()),
      _detectionMask(Layers::Mask(Zelvic::Settings::Shared().GameSettings.LayerForAiDetection)),
      _distanceToAhead(NobodyInSight) {}

void AISensor::InitializeSensor() {
    const Vector3 size = _vehicle.Bounds.Size();
    const Vector3 extents = size * 0.5f;
    const Zelvic::RaceAIConfig& race = _config.RaceAIConfig;
    const Zelvic::AvoidanceConfig& avoidance = _config.AvoidanceConfig;
    const float height = race.HitPointHeight;
    const float front = extents.Z - FrontProbeInset;
    const float beside = extents.X + race.OffsetForMainHitPoints;
    const float farBeside = extents.X + race.OffsetForAdditionalHitPoints;
    _length = size.Z;
    _sensors[FrontLeft].StartPosition = {-beside, height, front};
    _sensors[FrontRight].StartPosition = {beside, height, front};
    _sensors[FrontCentre].StartPosition = {_vehicle.Bounds.Center().X, height, front};
    _sensors[RearLeft].StartPosition = {-farBeside, height, -extents.Z};
    _sensors[RearRight].StartPosition = {farBeside, height, -extents.Z};

    const float out = size.X * avoidance.StartPositionXMultiplier + avoidance.StartPositionXOffset;
    const float outer = size.Z * avoidance.StartPositionZMultiplier;
    const float inner = outer / avoidance.StartPositionZDivider;
    const float along = avoidance.StartPositionZOffset;
    // From rear to front, which SenseSide relies on. With outer 0.8, inner 0.4 and along 0.1 the
    // places are -0.9, -0.5, 0.5 and 0.9 m.
    const std::array<float, 4> places{-(outer + along), -(inner + along), inner + along,
                                      outer + along};
    for (Side* side : {&_left, &_right})
        for (std::size_t i = 0; i < places.size(); ++i)
            side->Sensors[i].StartPosition = {side->Sign * out, height, places[i]};
    _isInitialized = true;
}

// While paused, neither the timer nor the results change, so the steering keeps what it was last
// told.
void AISensor::UpdateSensor() {
    if (!_isInitialized || _isPaused) return;
    _timer += Engine::Time::PhysicsStep;
    if (_timer < SensorInterval) return;
    _timer = 0;

    const Engine::Quaternion rotation = _vehicle.Rotation();
    const Vector3 right = rotation * Vector3::Right;
    const Vector3 forward = rotation * Vector3::Forward;
    // Leaning left lifts the bike's right side, which makes this angle positive.
    const float roll = std::atan2(right.Y, (rotation * Vector3::Up).Y) * Engine::DegreesPerRadian;
    const Zelvic::AvoidanceConfig& config = _config.AvoidanceConfig;
    const float lean = Clamp(std::abs(roll) / config.TransformRollMaxAngle);
    const View view{.Position = _vehicle.Position(),
                    .Forward = forward,
                    .LevelForward = Flat(forward).Normalized(),
                    .LevelRight = Flat(right).Normalized(),
                    .RollSine = std::sin(roll * Engine::RadiansPerDegree),
                    .Shift = (roll < 0 ? 1.0f : -1.0f) * config.TransformRollAddedDistance * lean};
    // The sensing steps fill the fields that the last two read, so they have to come first.
    SenseAhead(view);
    SenseAheadOfSides(view);
    SenseSide(view, _left);
    SenseSide(view, _right);
    TellFollowSpline();
    AvoidThoseBeside();
}

// Keeps the ray and the hit flag in the sensor, where WantedOffset reads the flag later. On a miss
// the distance stays untouched, so a caller that compares it must set it beforehand. His own body
// is ignored, or he could see himself.
Engine::RigidBody* AISensor::Look(Sensor& sensor, Vector3 origin, Vector3 direction, float length,
                                  float& distance) const {
    Engine::RayHit hit;
    sensor.Ray = {.Origin = origin,
                  .Direction = direction,
                  .Length = length,
                  .Layers = _detectionMask,
                  .Ignored = &_vehicle.RB()};
    sensor.IsHit = Engine::Physics::Raycast(sensor.Ray, hit);
    if (!sensor.IsHit) return nullptr;
    distance = hit.Distance;
    return hit.Body;
}

void AISensor::SenseAhead(const View& view) {
    const Zelvic::RaceAIConfig& config = _config.RaceAIConfig;
    const double now = Engine::Time::GameTime();
    // Returning early keeps the last neighbour, distance and hit flags, which are then told again.
    if (now - _lastAheadTime < config.MainHitDelayTime) return;
    _lastAheadTime = now;

    _distanceToAhead = NobodyInSight;
    Engine::RigidBody* nearest = nullptr;
    // Turns the outer rays toward the middle: at 0.4, a probe 0.5 m to the right aims 0.2 m to the
    // left over the whole look. A higher YellowFlagModifier turns them in less.
    const float inward = config.OffsetForMainHitDirections - YellowFlagModifier;
    const float bend = view.RollSine * _config.AvoidanceConfig.TransformRollAddedDistance;
    for (const int probe : {FrontLeft, FrontRight, FrontCentre}) {
        const Vector3 start = _sensors[probe].StartPosition;
        const Vector3 direction =
            view.Forward * config.ObstacleHitDistance + view.LevelRight * (bend - start.X * inward);
        float distance = NobodyInSight;
        Engine::RigidBody* body = Look(_sensors[probe], view.OriginOf(start, 0), direction,
                                       config.ObstacleHitDistance, distance);
        // A miss still holds NobodyInSight and is dropped here. At equal distances the probe that
        // looked first wins.
        if (distance >= _distanceToAhead) continue;
        _distanceToAhead = distance;
        nearest = body;
    }
    _ahead.See(nearest);
}

void AISensor::SenseAheadOfSides(const View& view) {
    const Zelvic::RaceAIConfig& config = _config.RaceAIConfig;
    const double now = Engine::Time::GameTime();
    if (now - _lastSidesAheadTime < config.AdditionalHitDelayTime) return;
    _lastSidesAheadTime = now;

    const auto look = [&](int probe) {
        // Only fills Look's parameter: for these two probes it matters who is there, not how far
        // away.
        float distance = 0;
        return Look(_sensors[probe], view.OriginOf(_sensors[probe].StartPosition, 0), view.Forward,
                    config.ObstacleHitDistance + _length, distance);
    };
    _aheadLeft.See(look(RearLeft));
    _aheadRight.See(look(RearRight));
}

void AISensor::SenseSide(const View& view, Side& side) {
    const Zelvic::AvoidanceConfig& config = _config.AvoidanceConfig;
    // He looks farther to the side he steers to. Steering -0.5 adds half the turn factor to the
    // left length and nothing to the right one.
    const float steeringThere = std::max(_followSpline.Horizontal() * side.Sign, 0.0f);
    const float length = (config.AvoidDistance + steeringThere * config.TurnFactorToAvoidDistance) *
                         YellowFlagSensorLimiter;

    float nearest = NobodyInSight;
    Engine::RigidBody* seen = nullptr;
    for (Sensor& sensor : side.Sensors) {
        const Vector3 start = sensor.StartPosition;
        float distance = NobodyInSight;
        // Each ray points from the bike's middle out through its probe, so the four spread like a
        // fan.
        Engine::RigidBody* body =
            Look(sensor, view.OriginOf(start, start.Z),
                 view.LevelRight * start.X + view.LevelForward * start.Z, length, distance);
        if (!sensor.IsHit) continue;
        nearest = std::min(nearest, distance);
        seen = body;  // the foremost one counts
    }
    // Smaller means nearer: 0.5 m of a 2 m look gives 0.25. The distance is the shortest of all
    // four rays, even if the foremost ray hit another bike. With nobody there the old value stays,
    // which does no harm because AvoidSide checks the body first.
    if (seen) side.Nearness = Clamp(nearest / length);
    side.Who.See(seen);
}

void AISensor::TellFollowSpline() {
    _followSpline.AheadCar = _ahead.Body();
    _followSpline.AheadVehicleController = _ahead.Controller();
    _followSpline.DistanceToAheadCollider = _distanceToAhead;
    // Without permission the wanted offset is 0, the line itself, yet AIOvertake may still count
    // him as overtaking.
    _overtakeControl.SetOvertaking(_ahead.Body(), _aheadLeft.Body() || _aheadRight.Body(),
                                   _distanceToAhead, _allowToOvertake ? WantedOffset() : 0);
}

// Counts from where he rides now, not from the line: at 0.5 m with a step of 1.5, somebody front
// left sends him to 2 m and somebody front right to -1 m. Somebody straight ahead is passed on the
// side of the line where his current offset already is, or on the left if that is 0.
float AISensor::WantedOffset() const {
    const float step = _config.RaceAIConfig.OvertakeOffsetNeeded;
    const float offset = _followSpline.VehicleOffset();
    if (_sensors[FrontCentre].IsHit)
        return _followSpline.CurrentHorizontalOffset() > 0 ? offset + step : offset - step;
    if (_sensors[FrontLeft].IsHit) return offset + step;
    if (_sensors[FrontRight].IsHit) return offset - step;
    return 0;
}

void AISensor::AvoidThoseBeside() {
    // Starts from the full range at each look, so limits and nudges end once nobody is beside him
    // or overtaking is forbidden.
    float low = -1;
    float high = 1;
    float nudge = 0;
    if (_allowToOvertake) {
        // Both sides add to the same nudge, so bikes to his left and right can cancel each other
        // out.
        AvoidSide(_left, low, nudge);
        AvoidSide(_right, high, nudge);
    }
    _followSpline.HorizontalClamp = {low, high};
    _followSpline.HorizontalInputOffset = nudge;
}

// Whoever is beside him, he steers toward by no more than that one steers away, and less the nearer
// he is.
void AISensor::AvoidSide(const Side& side, float& bound, float& nudge) const {
    IVehicleControllerComponent* other = side.Who.Body() ? side.Who.Controller() : nullptr;
    if (!other) return;
    const Zelvic::AvoidanceConfig& config = _config.AvoidanceConfig;
    // The minus pushes him away: somebody on the left, with sign -1, makes the nudge positive, to
    // the right, if curve and strength are positive.
    if (side.Nearness <= config.AvoidanceInputThreshold)
        nudge -= side.Sign * config.AvoidanceWeightCurve.At(side.Nearness) *
                 config.InputAvoidanceStrength;
    const float steering = other->FollowSpline().Horizontal();
    // Somebody on the left at nearness 0.25 who steers 0.4 toward him gives 0.4 + (-1 - 0.4) *
    // 0.25 = 0.05 before the multiplier, so he has to steer slightly away. At nearness 1 the bound
    // is the full -1, at 0 it is the other's own steering.
    bound = config.InputClampMultiplier * (steering + (side.Sign - steering) * side.Nearness);
}

}  // namespace Orvane::Vehicle::AI
