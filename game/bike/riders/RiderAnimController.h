#pragma once

#include "engine/animation/Animator.h"
#include "engine/animation/HandReach.h"
#include "engine/base/Random.h"
#include "game/bike/riders/RiderStance.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/driving/riders/Ragdoll.h"

namespace Orvane::Vehicle {

/// Moves a rider's figure with his bike: he waits on the grid, leans and ducks, holds the
/// handlebar, is thrown off, and celebrates. He only reads what the bike does.
class RiderAnimController : public Engine::Component {
public:
    // Where his hands belong; without both they move as animated.
    Engine::Ref<Engine::Object> RightHandIk;
    Engine::Ref<Engine::Object> LeftHandIk;

    float SpeedDeadzone = 0.1f;  // km/h, like all speeds here
    float SpeedTransitionMax = 15;
    Engine::Vector2 SpeedLerp{0.6f, 1};  // how far he ducks with closed and with open throttle
    float BikeMaxSpeedKMH = 150;         // at which he ducks fully
    float HorizontalMultiplier = 3;
    float BodyLeanResponsiveness = 5;  // a second
    float LeanStabilityThreshold = 10;
    float StanceTransitionSpeed = 5;  // of a layer's weight, a second
    std::string StateName;            // the clip that a finish clip replaces
    std::vector<Engine::Share<Engine::AnimationClip>> VictoryClips;

    // No two riders move alike: each draws his own within these.
    Engine::Vector2 LeanOffset{0.85f, 1.15f};
    Engine::Vector2 ResponseSpeedOffset{-0.5f, 0.5f};
    Engine::Vector2 NoiseRange{0, 100};
    Engine::Vector2 AnimationSpeedRange{0.95f, 1.05f};

    float RagdollPower = 1;

    /// Once he sits on his bike, before the race is presented.
    void Initialize();
    void SwitchRiderStance(RiderStance stance) { _currentStance = stance; }

    void OnLate() override;

private:
    void Ride();
    /// Who celebrates lets go of the handlebar while the bike is upright; in bends he holds it with
    /// one hand and keeps the other one up, until he leans so far that he needs both.
    void HoldOnInBends();
    void RaiseLeftFist();
    void MoveLeftFist(float lean);  // degrees
    void HoldHandlebar();
    void OnCrash();
    void OnRecovered();
    void OnFinished();
    void Celebrate();

    Engine::Ref<Engine::Animator> _animator;
    Engine::Ref<BikeControllerComponent> _bike;
    Engine::Ref<Ragdoll> _ragdoll;
    Engine::Pose _seat;                                  // on the bike, of one who was thrown off
    std::vector<Engine::Ref<Engine::HandReach>> _hands;  // right, left
    Engine::Ref<Engine::Object> _fist;                   // where the left hand is in a bend
    RiderStance _currentStance = RiderStance::Lean;
    float _individualLeanOffset = 1;
    float _combinedResponseSpeed = 5;
    float _noisePhase = 0;  // s
    float _currentMoveX = 0;
    float _layerWeights[2] = {0, 0};  // by stance
    bool _isInitialized = false;
    bool _inRace = false;
    bool _isCelebrating = false;
    bool _holdsOn = true;
    float _grip = 1;         // how much of him rides: 0 while both hands are up
    float _fistHeight = 1;   // in a bend: 0 on the handlebar
    float _uprightTime = 0;  // s

    BOOST_DESCRIBE_CLASS(RiderAnimController, (Component),
                         (RightHandIk, LeftHandIk, SpeedDeadzone, SpeedTransitionMax, SpeedLerp,
                          BikeMaxSpeedKMH, HorizontalMultiplier, BodyLeanResponsiveness,
                          LeanStabilityThreshold, StanceTransitionSpeed, StateName, VictoryClips,
                          LeanOffset, ResponseSpeedOffset, NoiseRange, AnimationSpeedRange,
                          RagdollPower, Initialize),
                         (), ())
};

}  // namespace Orvane::Vehicle
