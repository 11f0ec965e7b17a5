/*
 * Ties a bike's physics to its part in a race: progress, tyres, crashes, pace and the computer's
 * riding. The parts are made when first asked for. InitializeAllComponents() prepares the
 * components, and Initialize() makes the parts that the updates use without a check and then sets
 * _isInitialized, before which OnPhysics() and OnFrame() do nothing. Each physics step runs the
 * base controller first, then limits the turning, feels the ground, moves progress and steering
 * on, and wears the tyres by the distance gained. The end of the file works out the bike's top
 * speed from gears, motor and resistance.
 */
#include "game/bike/vehicle/BikeControllerComponent.h"

#include <algorithm>
#include <numbers>

#include "engine/base/Join.h"
#include "engine/base/Time.h"
#include "engine/base/Waits.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/ai/AISensor.h"
#include "game/bike/ground/GroundDetection.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/model/VehicleRaceProperties.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/bike/vehicle/VehicleVisibility.h"
#include "game/bike/visuals/BikeTrail.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(BikeControllerComponent);

namespace {

constexpr float AirDensity = 1.225f;  // kg/m³
constexpr int SpeedSearchSteps = 50;
constexpr float MostSidewaysAcceleration = 35;  // m/s²
constexpr float SlowestHeldSpeed = 10;          // m/s
constexpr float SlowestRide = 1;                // m/s
constexpr float LongestStop = 4;                // s
constexpr float FarthestAstray = 40;            // m from the line; every barrier stands nearer

Zelvic::FloatProvider DriveOf(Race::RaceTire& tire) {
    return Zelvic::FloatProvider::Of<&Race::RaceTire::GetMaxTorqueMultiplier>(tire);
}

}  // namespace

BikeControllerComponent::BikeControllerComponent() = default;
BikeControllerComponent::~BikeControllerComponent() = default;

Vehicle::RacingVehicle& BikeControllerComponent::RacingVehicle() const {
    if (!_racingVehicle) {
        // The getter is const, but the part it makes on first use needs a bike that it can change.
        auto& self = const_cast<BikeControllerComponent&>(*this);
        _racingVehicle = std::make_unique<Vehicle::RacingVehicle>(self, self._controlInput);
    }
    return *_racingVehicle;
}

AI::AIFollowSpline& BikeControllerComponent::FollowSpline() {
    if (!_followSpline)
        _followSpline = std::make_unique<AI::AIFollowSpline>(AIConfig(), FollowSplineWeights, *this,
                                                             RacingVehicle());
    return *_followSpline;
}

AI::AIOvertake& BikeControllerComponent::OvertakeControl() {
    if (!_overtakeControl)
        _overtakeControl = std::make_unique<AI::AIOvertake>(AIConfig(), *this, *this);
    return *_overtakeControl;
}

AI::AISensor& BikeControllerComponent::Sensor() {
    if (!_sensor) _sensor = std::make_unique<AI::AISensor>(AIConfig(), *this, *this);
    return *_sensor;
}

Race::RaceTires& BikeControllerComponent::RaceTires() {
    // TiresData is dereferenced here, so it has to be set before anything asks for the tyres.
    if (!_raceTires)
        _raceTires = std::make_unique<Race::RaceTires>(*TiresData, FrontWheel(), RearWheel(),
                                                       RacingVehicle().Session());
    return *_raceTires;
}

Race::RacePaceVehicle& BikeControllerComponent::RacePaceVehicle() {
    if (!_racePaceVehicle) _racePaceVehicle = std::make_unique<Race::RacePaceVehicle>(*this);
    return *_racePaceVehicle;
}

Race::RaceCrashVehicle& BikeControllerComponent::RaceCrashVehicle() {
    if (!_raceCrashVehicle)
        _raceCrashVehicle = std::make_unique<Race::RaceCrashVehicle>(*this, *TiresData);
    return *_raceCrashVehicle;
}

Race::VehicleRaceProperties& BikeControllerComponent::VehicleRaceProperties() {
    if (!_vehicleRaceProperties)
        _vehicleRaceProperties = std::make_unique<Race::VehicleRaceProperties>(*this);
    return *_vehicleRaceProperties;
}

Race::PilotRaceProperties& BikeControllerComponent::PilotRaceProperties() {
    if (!_pilotRaceProperties)
        _pilotRaceProperties = std::make_unique<Race::PilotRaceProperties>(*this);
    return *_pilotRaceProperties;
}

const Vehicle::VehicleVisibility& BikeControllerComponent::VehicleVisibility() {
    if (!_vehicleVisibility)
        _vehicleVisibility = std::make_unique<Vehicle::VehicleVisibility>(*this);
    return *_vehicleVisibility;
}

// A wreck measures nothing any more: its motor is off.
Engine::EngineReadings BikeControllerComponent::ReadEngine() const {
    if (InCrash()) return {};
    return {.Speed = EngineRPM(),
            .Load = EngineLoad(),
            .IsChangingGear = InChangeGear(),
            .IsInReverse = CurrentGear() < 0,
            .RoadSpeed = CurrentSpeed()};
}

const Zelvic::RaceAIConfigAsset& BikeControllerComponent::AIConfig() {
    // A bike without a config gets one with default values. It is stored, so that all parts that
    // ask share the same one.
    if (!AIConfigAsset) AIConfigAsset = Engine::MakeShare<Zelvic::RaceAIConfigAsset>();
    return *AIConfigAsset;
}

Engine::Task<> BikeControllerComponent::InitializeAllComponents() {
    CarControl = &_controlInput;
    // FeelGround() sets the damping anew in each step and needs this value as its lowest.
    _defaultLinearDamping = RB().LinearDamping;
    // Gravity stays off until Initialize() turns it on again.
    RB().UsesGravity = false;

    std::vector<Engine::Task<>> tasks;
    for (Zelvic::ICarComponent* component : GetObject().GetAllBelow<Zelvic::ICarComponent>())
        if (!component->IsInitialized()) tasks.push_back(component->Initialize());
    // The components are initialized side by side, and this goes on once the last of them is done.
    co_await Engine::AllOf(std::move(tasks));
}

Engine::Task<> BikeControllerComponent::Initialize() {
    RB().UsesGravity = true;
    co_await Engine::NextFrame(DestructionToken());

    RacingVehicle().InitializeProgressDistance();
    RacingVehicle().OnVehicleStarted.Add(*this, &BikeControllerComponent::InitializeAIComponents);
    // A crash counts as not finishing. That is why the rider's animation checks IsDNF() besides
    // IsFinished() before it throws him off.
    OnCrashAction.Add(RacingVehicle(), &Vehicle::RacingVehicle::SetDNF);
    _controlInput.AddControllingInput(&FollowSpline());
    _controlInput.AddControllingInput(&OvertakeControl());
    MeasureBounds();

    _bikeTrail = GetObject().GetBelow<Race::BikeTrail>();
    if (_bikeTrail) {
        _bikeTrail->AssignColor(PaceMode::Fast);
        _bikeTrail->EnableTrail(false);
    }
    // Both tyres take part in the motor's torque from here on. OnDestroyed() has to take out the
    // same two.
    AddEngineMaxTorqueMultiplierGenerator(DriveOf(RaceTires().FrontTire));
    AddEngineMaxTorqueMultiplierGenerator(DriveOf(RaceTires().RearTire));
    // Called only to make the parts: OnPhysics() and OnFrame() use their pointers without a check.
    RacePaceVehicle();
    RaceCrashVehicle();

    // Set after all parts exist, since this method waits for a frame in between and updates may
    // come meanwhile.
    _isInitialized = true;
    // Without this the first step would count all progress so far as distance ridden and wear the
    // tyres for it.
    _previousProgress = std::max(RacingVehicle().ProgressDistance(), 0.0f);
}

void BikeControllerComponent::InitializeAIComponents() {
    FollowSpline().StartFollowSpline();
    Sensor().InitializeSensor();
}

// By the solid forms and not by what is drawn, so that a race without a picture is the same race.
void BikeControllerComponent::MeasureBounds() {
    Bounds = {};
    // Corners go from the collider to the world and from there into the bike's own space, so the
    // bounds don't depend on where the bike stands or how it is turned.
    const Engine::Pose toOwn =
        Engine::Pose{GetObject().Position(), GetObject().Rotation()}.Inverse();
    for (const Engine::BoxCollider* collider : GetObject().GetAllBelow<Engine::BoxCollider>()) {
        if (collider->IsTrigger()) continue;
        const Vector3 half = collider->Size() * 0.5f;
        // All eight corners are needed: on a turned collider any of them can be the outermost.
        for (const float x : {-half.X, half.X})
            for (const float y : {-half.Y, half.Y})
                for (const float z : {-half.Z, half.Z})
                    Bounds.Add(toOwn.ToWorld(
                        collider->GetObject().ToWorld(collider->Center() + Vector3{x, y, z})));
    }
    const Vector3 size = Bounds.Size();
    Size = std::max({size.X, size.Y, size.Z});
}

void BikeControllerComponent::OnPhysics() {
    if (!_isInitialized) return;
    BikeController::OnPhysics();
    HoldHeading();
    _raceCrashVehicle->Update();
    // There is no sensor until something asks for it, as InitializeAIComponents() does at the
    // start of the vehicle.
    if (_sensor) _sensor->UpdateSensor();
    FeelGround();
    _racingVehicle->UpdateProgressDistance();
    _followSpline->UpdateFollowSpline();
    ReturnToLine();

    const float progress = std::max(_racingVehicle->ProgressDistance(), 0.0f);
    // Who waits in the pits or has come home wears nothing.
    const bool isRacing = !_racingVehicle->IsFinished() && !_racingVehicle->IsPitstop();
    if (isRacing && VehicleIsGrounded())
        _raceTires->UpdateTires(RB(), GetObject().Forward(),
                                std::max(progress - _previousProgress, 0.0f));
    // Moves on even when nothing was worn, so that the distance of a jump or a pit stop is not
    // charged to the tyres afterwards.
    _previousProgress = progress;

    VehicleIsDrifting =
        std::any_of(Wheels.begin(), Wheels.end(),
                    [](const Engine::Ref<Zelvic::Wheel>& wheel) { return wheel->HasSideSlip(); });
}

// Handlebars touch in every race. That pushes a rider aside but never turns him toward a wall, and
// he turns no faster than his tyres could.
void BikeControllerComponent::HoldHeading() {
    RB().TurnsByTouch = InCrash();
    if (InCrash()) return;
    // Sideways acceleration is speed times turning rate. At 70 m/s the limit is 35 / 70 = 0.5
    // rad/s. Below 10 m/s it stays at 3.5 rad/s, which also avoids a division by 0.
    const float fastest = MostSidewaysAcceleration / std::max(CurrentSpeed(), SlowestHeldSpeed);
    Vector3 turn = RB().AngularVelocity();
    if (std::abs(turn.Y) <= fastest) return;
    // Only the turn about the vertical axis is cut, and it keeps its direction; leaning and
    // pitching stay as they are.
    turn.Y = std::copysign(fastest, turn.Y);
    RB().SetAngularVelocity(turn);
}

// A rider of the computer can't ride backward. When a wall holds him, or he was knocked round and
// rides away from his place on the line, he goes on beside it.
void BikeControllerComponent::ReturnToLine() {
    const bool isRiding =
        _racingVehicle->HasStarted() && _followSpline->IsStarted() && !InCrash() && !IsPaused();
    // Stuck means that he wants to go faster but hardly moves. Braking or waiting doesn't count.
    const bool isStuck =
        isRiding && _followSpline->Acceleration() > 0 && CurrentSpeed() < SlowestRide;
    const Zelvic::RoutePoint point = _racingVehicle->ProgressPoint();
    const bool isAstray = isRiding && Distance(Position(), point.Position) > FarthestAstray;
    // A single step of proper riding sets the time back to 0, so only 4 s without a break bring
    // him back. Being astray does so at once.
    _stuckTime = isStuck ? _stuckTime + Engine::Time::PhysicsStep : 0;
    if (_stuckTime < LongestStop && !isAstray) return;

    _stuckTime = 0;
    // He keeps his side of the line as far as the overtaking zone allows: an offset of -6 m with 3
    // m to the left becomes -3 m.
    const float beside = std::clamp(_followSpline->VehicleOffset(), -point.OvertakeZoneLeft,
                                    point.OvertakeZoneRight);
    // Stopped before he is placed, so that he doesn't carry his old speed into the new direction.
    Stop();
    RB().SetPlace({point.Position + Cross(Vector3::Up, point.Direction) * beside,
                   Engine::Quaternion::LookRotation(point.Direction)});
    RB().WakeUp();
    // The following starts over, because the place it was working from is no longer his.
    _followSpline->StartFollowSpline();
}

void BikeControllerComponent::FeelGround() {
    struct Tally {
        const Zelvic::GroundConfig* Ground;
        int Wheels;
    };
    // A fixed array needs no memory from the heap in a physics step. It counts wheels by kind of
    // ground; a ninth kind would be left out.
    std::array<Tally, 8> tallies;
    std::size_t count = 0;
    _vehicleIsGrounded = false;
    for (const Engine::Ref<Zelvic::Wheel>& wheel : Wheels) {
        if (!wheel->IsGrounded()) continue;
        _vehicleIsGrounded = true;
        const Zelvic::GroundConfig* ground = wheel->CurrentGroundConfig();
        // Such a wheel still makes the bike grounded, but says nothing about track or damping.
        if (!ground) continue;
        const auto end = tallies.begin() + count;
        const auto known = std::find_if(tallies.begin(), end,
                                        [&](const Tally& tally) { return tally.Ground == ground; });
        if (known != end) {
            ++known->Wheels;
        } else if (count < tallies.size()) {
            tallies[count++] = {ground, 1};
        }
    }

    // Holds unless a ground speaks against it, so a bike in the air counts as on the track.
    _vehicleIsOnTrack = true;
    float damping = _defaultLinearDamping;
    for (std::size_t i = 0; i < count; ++i) {
        const Zelvic::GroundConfig& ground = *tallies[i].Ground;
        // One wheel beside the track is enough, unlike for the damping below.
        if (!GroundDetectionSystem::GroundDetection::IsOnTrack(ground.GroundType))
            _vehicleIsOnTrack = false;
        // A ground slows the bike only with enough wheels on it. If a ground needs two and one
        // wheel touches it, the damping stays; among several that qualify the strongest counts,
        // and it never falls below the default.
        if (tallies[i].Wheels >= ground.WheelNeededForDamping)
            damping = std::max(damping, ground.LinearDamping);
    }
    RB().LinearDamping = damping;

    // Raised on a change only, and after the track state and damping are set, so listeners find
    // the values of this step.
    if (_vehicleIsGrounded != _vehicleWasGrounded) OnGroundedStateChanged.Raise(_vehicleIsGrounded);
    _vehicleWasGrounded = _vehicleIsGrounded;
}

void BikeControllerComponent::OnFrame() {
    if (!_isInitialized) return;
    BikeController::OnFrame();
    BrakeLightAction.Raise(CurrentBrake() > 0);
    _racePaceVehicle->UpdateStatus(Engine::Time::FrameTime());
}

// Some parts may never have been asked for: nothing here makes them.
void BikeControllerComponent::OnDestroyed() {
    _pilotRaceProperties.reset();
    _vehicleRaceProperties.reset();
    _raceCrashVehicle.reset();
    _racePaceVehicle.reset();
    if (_raceTires) {
        // DriveOf() builds a new provider here, from the same tyre and method as the one added in
        // Initialize(). The tyres must still exist for that.
        RemoveEngineMaxTorqueMultiplierGenerator(DriveOf(_raceTires->FrontTire));
        RemoveEngineMaxTorqueMultiplierGenerator(DriveOf(_raceTires->RearTire));
        _raceTires->Dispose();
    }
    if (_racingVehicle) _racingVehicle->Dispose();
    BikeController::OnDestroyed();
}

float BikeControllerComponent::MaxTheoreticalSpeed() const {
    // Worked out once and kept, as the search below runs 50 steps for each gear.
    if (!_maxTheoreticalSpeed) _maxTheoreticalSpeed = CalculateMaxTheoreticalSpeed();
    return *_maxTheoreticalSpeed;
}

float BikeControllerComponent::CalculateMaxTheoreticalSpeed() const {
    if (Wheels.empty() || !GetObject().Get<Engine::RigidBody>()) return 0;
    const float radius = (Wheels.front()->Radius() + Wheels.back()->Radius()) / 2;
    float fastest = 0;
    // A ratio of 0 would divide by zero in the search. With a positive main ratio, a negative gear
    // is never driven forward there, so it comes out as 0 and can't be the fastest.
    for (const float gear : Gearbox.GearsRatio)
        if (gear != 0)
            fastest = std::max(fastest, TopSpeedInGear(gear * Gearbox.MainRatio, radius));
    return fastest;
}

float BikeControllerComponent::TopSpeedInGear(float ratio, float radius) const {
    constexpr float secondsPerMinute = 60;
    constexpr float turn = 2 * std::numbers::pi_v<float>;
    const auto driveWheels = std::count_if(Wheels.begin(), Wheels.end(),
                                           [](const auto& wheel) { return wheel->DriveWheel; });
    // The motor's torque counts once for each driven wheel, and once if none is marked as driven.
    const float torque =
        MaxMotorTorque() * static_cast<float>(std::max<std::ptrdiff_t>(driveWheels, 1));
    const float rolling =
        RollingResistanceCoefficient * RB().Mass * Engine::Physics::Gravity().Length();
    const float drag = AerodynamicDragCoefficient * FrontalArea * AirDensity / 2;

    float low = 0;
    // The speed at the highest revs is the upper bound. A radius of 0.3 m, a ratio of 5 and 15000
    // rpm give about 94 m/s.
    float high = radius * turn * MaxRPM() / (secondsPerMinute * ratio);
    // Halves the range each time: low is a speed at which the drive still wins, high one at which
    // it doesn't or the bound by revs. If the drive wins everywhere, low climbs to that bound.
    for (int i = 0; i < SpeedSearchSteps; ++i) {
        const float speed = (low + high) / 2;
        const float rpm = ratio * speed * secondsPerMinute / (turn * radius);
        // The curve is read in thousands of revs, so 12000 rpm is looked up at 12.
        const float share =
            Engine.MotorTorqueFromRpmCurve.At(std::clamp(rpm, 0.0f, MaxRPM()) / 1000);
        // Compares forces at the road: wheel torque divided by the radius against rolling
        // resistance plus drag, which grows with the square of the speed.
        const bool isDriven = ratio * share * torque / radius > rolling + speed * speed * drag;
        (isDriven ? low : high) = speed;
    }
    return low;
}

}  // namespace Orvane::Vehicle
