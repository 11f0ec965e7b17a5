/*
 * Turns what the bike does into a rider's animation. Initialize() ties him to the bike's events,
 * and the race control event puts his hands on the handlebar and lets OnLate() work. From then on
 * each late update sets the weights of the riding layers and the numbers for ducking and leaning
 * from speed, throttle and steering. A crash stops this and hands the figure to the ragdoll until
 * the bike recovers. After a finish worth celebrating, _grip blends between riding and the victory
 * pose, depending on how far the bike leans.
 */
#include "game/bike/riders/RiderAnimController.h"

#include <cmath>

#include "engine/base/Angle.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/bike/events/RaceControlEvent.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/MathExtensions.h"

using Orvane::Utils::Clamp;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(RiderAnimController);

namespace {

constexpr RiderStance Stances[] = {RiderStance::Lean, RiderStance::Balance};
constexpr float NoiseStrength = 0.025f;
constexpr float NoiseSpeed = 10;         // rad/s
constexpr float SmallestRange = 0.001f;  // that anything is divided by

/// The animator's layer. The first one sits, waits and celebrates.
int LayerOf(RiderStance stance) {
    // Layer 0 is no stance, hence the 1 on top: Lean (0) plays on layer 1 and Balance (1) on layer
    // 2.
    return static_cast<int>(stance) + 1;
}

/// Riders don't share the race's numbers: it is the same with and without their figures.
float Draw(Engine::Vector2 range) {
    // One generator with a fixed seed serves all riders, so what each of them gets depends on the
    // order in which they draw.
    static Engine::Random random(1);
    return random.Float(range.X, range.Y);
}

}  // namespace

void RiderAnimController::Initialize() {
    // A second run would add the listeners twice and draw him another character.
    if (_isInitialized) return;
    _animator = GetObject().Get<Engine::Animator>();
    _bike = GetObject().GetAbove<BikeControllerComponent>();
    _ragdoll = GetObject().Get<Ragdoll>();
    _individualLeanOffset = Draw(LeanOffset);
    _noisePhase = Draw(NoiseRange);
    _combinedResponseSpeed = BodyLeanResponsiveness + Draw(ResponseSpeedOffset);
    if (_animator) _animator->Speed = Draw(AnimationSpeedRange);
    const auto pull = [this](const char* trigger) {
        // The animator is looked up when the event comes and not now. The trigger's name is kept
        // as a bare pointer, so it has to be a literal or something else that outlives the
        // listener.
        return [this, trigger] {
            if (_animator) _animator->SetTrigger(trigger);
        };
    };
    if (_bike) {
        _bike->OnCrashAction.Add(*this, &RiderAnimController::OnCrash);
        _bike->Bike.OnBikeRecovered.Add(*this, &RiderAnimController::OnRecovered);
        _bike->RacingVehicle().OnFinishedRace.Add(*this, &RiderAnimController::OnFinished);
        // In a timed qualifying he waits in the pits, long after the session has begun.
        _bike->RacingVehicle().OnVehicleStarted.Add(*this, pull("Go"));
    }
    EventBus<Race::RacePresentationStartedEvent>::Register(*this, pull("Start"));
    EventBus<Race::RaceControlEvent>::Register(*this, [this] {
        _inRace = true;
        HoldHandlebar();
    });
    _isInitialized = true;
}

void RiderAnimController::HoldHandlebar() {
    if (!IsEnabled() || !_hands.empty() || !RightHandIk || !LeftHandIk) return;
    // The order matters: RaiseLeftFist() takes the last entry for the left hand.
    for (const char side : {'R', 'L'}) {
        auto& hand = GetObject().Add<Engine::HandReach>();
        hand.Bind(GetObject(), side);
        hand.Target = side == 'R' ? RightHandIk : LeftHandIk;
        _hands.emplace_back(&hand);
    }
}

void RiderAnimController::OnLate() {
    if (!_inRace || !_animator || !_bike) return;
    // The grip comes first, because Ride() multiplies the layer weights by it in the same frame.
    if (_isCelebrating) HoldOnInBends();
    Ride();
}

void RiderAnimController::HoldOnInBends() {
    constexpr float Upright = 8, Leaning = 14;  // degrees
    constexpr float StraightTime = 0.4f;        // s, or he would let go between two bends
    const float time = Engine::Time::FrameTime();
    // The height of the bike's right vector is the sine of its lean. Rounding can push it slightly
    // above 1, where asin gives no number, so it is clamped.
    const float lean =
        std::asin(Clamp(std::abs(_bike->GetObject().Right().Y), 0, 1)) * Engine::DegreesPerRadian;
    _uprightTime = lean < Upright ? _uprightTime + time : 0;
    // Two limits keep him from dithering. At 10 degrees nothing changes: it is too little to grab
    // the handlebar and too much to let go. Above 14 he holds on at once, and only after 0.4 s
    // without a break below 8 does he let go.
    if (_holdsOn ? _uprightTime >= StraightTime : lean > Leaning) {
        _holdsOn = !_holdsOn;
        _animator->SetTrigger(_holdsOn ? "Go" : "Victory");
    }
    // At the default 5 a second, the change between both hands up and riding takes 0.2 s.
    _grip = Utils::MoveTowards(_grip, _holdsOn ? 1 : 0, time * StanceTransitionSpeed);
    if (_grip == 0) RaiseLeftFist();
    MoveLeftFist(lean);
    for (const Engine::Ref<Engine::HandReach>& hand : _hands) {
        if (!hand) continue;
        hand->PositionWeight = _grip;
        // While the fist is up, the left hand follows only its position. Its rotation comes back
        // as the fist sinks to the handlebar.
        hand->RotationWeight = hand->Target == _fist ? _grip * (1 - _fistHeight) : _grip;
    }
}

void RiderAnimController::RaiseLeftFist() {
    _fistHeight = 1;
    // The fist is made once and used again in later bends; then only its height is set back.
    if (_fist || _hands.empty() || !_hands.back()) return;
    _fist = &Engine::Object::Create("Fist", *LeftHandIk);
    _hands.back()->Target = _fist;
}

void RiderAnimController::MoveLeftFist(float lean) {
    constexpr float LeaningFar = 25;                                 // degrees
    constexpr Engine::Vector3 AboveHandlebar{-0.22f, 0.62f, -0.3f};  // m: beside the helmet
    if (!_fist) return;
    // Once it comes down, it stays there for the rest of the bend.
    if (lean > LeaningFar || _fistHeight < 1)
        _fistHeight =
            Utils::MoveTowards(_fistHeight, 0, Engine::Time::FrameTime() * StanceTransitionSpeed);
    // At height 1 the fist is the full offset away from the grip, at 0.5 half of it, and at 0 on
    // the grip itself. The offset turns with the bike, so it leans along.
    _fist->SetPosition(LeftHandIk->Position() +
                       _bike->GetObject().Rotation() * AboveHandlebar * _fistHeight);
}

void RiderAnimController::Ride() {
    const float time = Engine::Time::FrameTime();
    const float speed = _bike->SpeedInHour();
    const auto share = [](float value, float range) {
        return Clamp(value / std::max(range, SmallestRange), 0, 1);
    };
    // With the defaults, 0.1 km/h gives 0, 7.55 km/h gives 7.45 / 14.9 = 0.5, and 15 km/h or more
    // gives 1.
    const float moving = share(speed - SpeedDeadzone, SpeedTransitionMax - SpeedDeadzone);
    for (const RiderStance stance : Stances) {
        float& weight = _layerWeights[static_cast<int>(stance)];
        weight = Utils::MoveTowards(weight, stance == _currentStance ? moving : 0,
                                    time * StanceTransitionSpeed);
        _animator->SetLayerWeight(LayerOf(stance), weight * _grip);
    }

    const float throttle = Clamp(_bike->Acceleration(), 0, 1);
    // With the defaults, half throttle gives 0.8; at 75 of 150 km/h that makes 0.4, before his own
    // factor.
    const float duck = std::lerp(SpeedLerp.X, SpeedLerp.Y, throttle) * speed /
                       std::max(BikeMaxSpeedKMH, SmallestRange);
    _animator->SetNumber("MoveY", Clamp(_individualLeanOffset * duck, 0, 1));

    const float phase = static_cast<float>(Engine::Time::GameTime()) + _noisePhase;
    const float lean =
        HorizontalMultiplier * _bike->HorizontalTargetControl * _individualLeanOffset +
        NoiseStrength * std::sin(NoiseSpeed * phase);
    // The exponential makes the lean approach its target at the same pace at any frame rate. At a
    // response speed of 5, a frame of 0.02 s covers 1 - exp(-0.1), about a tenth of the gap.
    _currentMoveX +=
        (lean - _currentMoveX) * Clamp(1 - std::exp(-_combinedResponseSpeed * time), 0, 1);
    // Only the number sent is scaled down at low speed. The smoothed lean stays whole, so it
    // doesn't have to build up again when the bike gets faster.
    _animator->SetNumber("MoveX", _currentMoveX * share(speed, LeanStabilityThreshold));
}

// The crash may already have put him out of the race, which counts as an end of it.
void RiderAnimController::OnCrash() {
    const RacingVehicle& vehicle = _bike->RacingVehicle();
    if (!_ragdoll || (vehicle.IsFinished() && !vehicle.IsDNF())) return;
    _inRace = false;
    for (const Engine::Ref<Engine::HandReach>& hand : _hands)
        if (hand) hand->Destroy();
    _hands.clear();
    if (_animator) _animator->SetEnabled(false);
    // Taken before the parent changes, while the local pose still refers to the bike.
    _seat = {GetObject().LocalPosition(), GetObject().LocalRotation()};
    // Beside the bike, so that he goes with the race.
    GetObject().SetParent(_bike->GetObject().Parent());
    _ragdoll->SetRagdoll(true);
    _ragdoll->AssignForce(_bike->RB().Velocity() * RagdollPower,
                          _bike->RB().AngularVelocity() * RagdollPower);
}

void RiderAnimController::OnRecovered() {
    // Still below the bike means that he was not thrown off. This also covers a rider without a
    // ragdoll, as OnCrash() returns early for him, so the ragdoll can be used unchecked below.
    if (GetObject().Parent() == &_bike->GetObject()) return;
    _ragdoll->SetRagdoll(false);
    GetObject().SetParent(&_bike->GetObject());
    GetObject().SetLocalPosition(_seat.Position);
    GetObject().SetLocalRotation(_seat.Rotation);
    if (_animator) _animator->SetEnabled(IsEnabled());
}

void RiderAnimController::OnFinished() {
    const RacingVehicle& vehicle = _bike->RacingVehicle();
    if (vehicle.IsDNF()) return;
    // The winner celebrates with the clip that is already there, whatever his type. The others
    // need a type other than OPPONENT and a clip from the list.
    if (vehicle.RaceResultPosition() == 1) return Celebrate();
    const bool isRival = vehicle.ParticipantType != Parties::ParticipantType::OPPONENT;
    if (!isRival || VictoryClips.empty() || !_animator) return;
    const auto count = static_cast<float>(VictoryClips.size());
    const auto drawn = static_cast<std::size_t>(Draw({0, count}));
    // With three clips, a draw of 2.7 becomes index 2. The limit catches a draw of exactly 3,
    // which would lie behind the last clip.
    _animator->ReplaceClip(StateName, VictoryClips[std::min(drawn, VictoryClips.size() - 1)]);
    Celebrate();
}

void RiderAnimController::Celebrate() {
    _isCelebrating = true;
    _holdsOn = false;
    if (_animator) _animator->SetTrigger("Victory");
}

}  // namespace Orvane::Vehicle
