/*
 * Measures in each physics step how hard a bike is pushed sideways and how far away the bike ahead
 * is. From the start of the race, if the session lets riders fall, a looping timer calls TryCrash,
 * which judges the latest of these measurements. A rider over his limit who is attacking may then
 * fall by chance; others are counted as saved. The lerp getters give the same measurements as
 * shares from 0 to 1.
 */
#include "game/bike/model/RaceCrashVehicle.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/physics/Units.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::Race {

namespace {

// About 1.22 m apart.
constexpr float TouchingSqr = 1.5f;  // m² between the middles of two bikes

float SquareOf(Engine::Vector3 way) {
    return Dot(way, way);
}

}  // namespace

RaceCrashVehicle::RaceCrashVehicle(Vehicle::BikeControllerComponent& bike,
                                   const RaceTiresData& tuning)
    : _bike(bike),
      _tuning(tuning),
      _isActive(Engine::Preferences::Shared().Integer("DEBUG_RISKGAUGE", 0) == 0),
      _previousVelocity(bike.RB().Velocity()) {
    if (const auto& track = bike.RacingVehicle().Session().Track)
        _trackStability = track->StabilityMultiplier;
    bike.RacingVehicle().OnStartedRace.Add(*this, &RaceCrashVehicle::StartRacing);
    bike.RacingVehicle().OnFinishedRace.Add(*this, &RaceCrashVehicle::FinishRacing);
    bike.RacePaceVehicle().Strategy.OnPaceModeChanged.Add(*this,
                                                          &RaceCrashVehicle::PaceModeChanged);
}

void RaceCrashVehicle::Update() {
    const Engine::RigidBody& body = _bike.RB();
    const Engine::Vector3 change = body.Velocity() - _previousVelocity;
    // Kept up before the race too, so that the first racing step sees the change of one step and
    // not of the whole time before.
    _previousVelocity = body.Velocity();
    if (!_isRacing) return;
    // Turning the change into the bike's own axes leaves braking and speeding up out of X. In a
    // step of 0.02 s, 0.2 m/s sideways are 10 m/s², or about 1.02 g.
    const float across = (body.Rotation().Inverse() * change).X / Engine::Time::PhysicsStep;
    _gForceX = std::abs(across) / Engine::StandardGravity;
    _maxGForceX = std::max(_maxGForceX, _gForceX);

    const Engine::RigidBody* const ahead = _bike.FollowSpline().AheadCar.Get();
    // With nobody ahead the distance is the largest float, which gives a ProximityLerp of 0 and a
    // ProximityFactor of 1.
    _distanceToAheadSqr =
        ahead ? SquareOf(ahead->Position() - body.Position()) : std::numeric_limits<float>::max();
}

float RaceCrashVehicle::GForceLimit() const {
    const BalancingData& balancing = BalancingData::Get();
    // With a base of 1.5 and a gForceLerpMin of 0.5, multipliers that sum to 0.8 give 1.1 g, and
    // 0.4 gives 1.3 g.
    return balancing.gForceBaseLimit - balancing.gForceLerpMin * GForceMultipliers.SumOfOffsets();
}

float RaceCrashVehicle::GForceLerp() const {
    const float limit = GForceLimit();
    // The track's factor scales the force, not the limit, just as in TryCrash, so the gauge and
    // the draw agree on when the limit is reached.
    return limit > 0 ? std::clamp(_gForceX * _trackStability / limit, 0.0f, 1.0f) : 0;
}

float RaceCrashVehicle::ProximityLerp() const {
    const float far = BalancingData::Get().proximityDistanceThreshold;
    // The two ends would coincide, and the division below would be by zero.
    if (far == TouchingSqr) return 0;
    // Runs backwards, from 0 at the threshold to 1 when touching. The threshold is compared with
    // squared distances, so it is in m² as well: with 9.5, a value of 5.5 gives -4 / -8 = 0.5.
    return std::clamp((_distanceToAheadSqr - far) / (TouchingSqr - far), 0.0f, 1.0f);
}

void RaceCrashVehicle::StartRacing() {
    _isRacing = true;
    // Without falls there is no timer, but Update goes on measuring.
    if (!_bike.RacingVehicle().Session().RidersMayFall) return;
    _timer = Engine::MakeShare<Timer::LoopingTimer>(*this, BalancingData::Get().crashCooldown, 0);
    _timer->OnCycleCompleted.Add(*this, &RaceCrashVehicle::TryCrash);
    _timer->Start();
}

void RaceCrashVehicle::FinishRacing() {
    // Lets only the first finish after a start through, so the log is written once.
    if (!std::exchange(_isRacing, false)) return;
    if (_timer) _timer->Dispose();
    Engine::Log::Info(fmt::format(
        "[RacePaceVehicle] {} crash stats : _maxGForceX {} _saveCount {} _crashTestedCount {}",
        _bike.GetObject().Name(), _maxGForceX, _saveCount, _crashTestedCount));
}

void RaceCrashVehicle::PaceModeChanged(PaceMode mode) {
    _isAttacking = mode == PaceMode::Push || mode == PaceMode::Attack;
}

float RaceCrashVehicle::ProximityFactor() const {
    const BalancingData& balancing = BalancingData::Get();
    const float far = balancing.proximityDistanceThreshold;
    const float share = far > 0 ? std::clamp(_distanceToAheadSqr / far, 0.0f, 1.0f) : 1;
    // Goes from proximityChance beside the other bike to 1 at the threshold. With a
    // proximityChance of 2 and a threshold of 10 m², a value of 5 gives 1.5.
    return std::lerp(balancing.proximityChance, 1.0f, share);
}

// Whoever holds back never falls by chance.
void RaceCrashVehicle::TryCrash() {
    if (!_isActive || _gForceX * _trackStability < GForceLimit()) return;
    ++_crashTestedCount;
    if (_isAttacking) {
        const bool isOpponent =
            _bike.RacingVehicle().ParticipantType == Parties::ParticipantType::OPPONENT;
        const Engine::Curve& chances = isOpponent ? _tuning.AICrashChancePerTireDegradationCurve
                                                  : _tuning.CrashChancePerTireDegradationCurve;
        // The curve is read by wear, so a durability of 0.7 looks up 0.3. A factor of 1.5, a curve
        // value of 0.1 and a product of 1.2 make a chance of 0.18.
        const float chance = ProximityFactor() *
                             chances.At(1 - _bike.RaceTires().GetAvgTireDurability()) *
                             CrashChanceMultipliers.Product();
        if (Engine::Random::Shared().Float(0, 1) < chance) {
            _bike.RequestCrash();
            return;
        }
    }
    // Reached both by those who hold back and by those who were lucky in the draw, so tests less
    // saves are the falls requested.
    ++_saveCount;
}

}  // namespace Orvane::Race
