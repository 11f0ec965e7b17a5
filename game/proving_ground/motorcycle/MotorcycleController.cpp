/*
 * Runs a motorcycle from the named controls. OnFrame handles brakes, gears, view and lights, while
 * OnPhysics reads the axes, steers, drives and stores the speed; the brakes therefore use the
 * vertical input of the last physics step. A hard enough contact leads to Crash, which sets
 * _isCrashed for good as far as these methods go, and from then on balancing and changes of view
 * are off. The views are switched through ShowFromBoard alone, so the camera, dashboard and canvas
 * stay in step. OnStarted has to come first, as it finds the parts the others use.
 */
#include "game/proving_ground/motorcycle/MotorcycleController.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/input/NamedControls.h"
#include "engine/physics/Units.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Scenes.h"
#include "game/driving/riders/Ragdoll.h"
#include "game/proving_ground/display/GearboxSwitch.h"
#include "game/proving_ground/motorcycle/AudioEngine.h"
#include "game/proving_ground/motorcycle/Display.h"
#include "game/proving_ground/motorcycle/MotorcycleCamera.h"
#include "game/proving_ground/motorcycle/OnBoardCam.h"

using Engine::Vector3;

namespace Orvane::Vehicle {

REGISTER_COMPONENT(MotorcycleController);

namespace {

using Engine::Key;
using Engine::NamedControls;
using Engine::PadButton;

// The axes are those of all vehicles.
[[maybe_unused]] const bool isBound = NamedControls::Bind(
    {{.Name = "Brake", .Up = {Key::Space}, .PadButtons = {PadButton::South}},
     {.Name = "GearUp", .Up = {Key::LeftShift}, .PadButtons = {PadButton::RightShoulder}},
     {.Name = "GearDown", .Up = {Key::RightShift}, .PadButtons = {PadButton::LeftShoulder}},
     {.Name = "ChangeView", .Up = {Key::C}, .PadButtons = {PadButton::Back}},
     {.Name = "HeadLights", .Up = {Key::L}, .PadButtons = {PadButton::LeftStick}},
     {.Name = "RightIndicator", .Up = {Key::E}, .PadButtons = {PadButton::Right}},
     {.Name = "LeftIndicator", .Up = {Key::Q}, .PadButtons = {PadButton::Left}}});

constexpr Vector3 CenterOfMass{0, 0.3f, 0};
constexpr float WheelSubStepSpeed = 1000;  // m/s
constexpr int WheelSubSteps = 30;
// A body of 200 kg gets 1000 N m on each wheel.
constexpr float BrakeForMass = 5;     // N m for each kg
constexpr float RollingBackRpm = -1;  // of the rear wheel
constexpr float WantsBack = -0.7f;    // of the vertical input
constexpr double BlinkSeconds = 0.5;

constexpr float CrashForce = 100;  // N
constexpr float CrashSpeed = 50;   // km/h
constexpr float WreckDamping = 0.5f;
constexpr Vector3 CrashView{0, 2, -2};  // m from the bike

}  // namespace

void MotorcycleController::OnStarted() {
    // Either side can ask for shifting by hand: a motorcycle set to manual stays so at the start,
    // whatever the player has chosen.
    IsAutomatic = IsAutomatic && Zelvic::GearboxSwitch::IsAutomatic();
    _body = GetObject().Get<Engine::RigidBody>();
    _body->CenterOfMass = CenterOfMass;
    for (const auto& wheel : {FrontWheelCollider, RearWheelCollider})
        wheel->SetSubSteps(WheelSubStepSpeed, WheelSubSteps, WheelSubSteps);
    _suspFrontStart = SuspFront->LocalPosition();
    _handlebarStart = Handlebar->LocalRotation();

    _audioEngine = GetObject().GetBelow<AudioEngine>(true);
    _ragdoll = GetObject().GetBelow<Ragdoll>(true);
    _chaseCamera = Engine::Scenes::FindFirst<MotorcycleCamera>();
    _onBoardCamera = GetObject().GetBelow<OnBoardCam>(true);
    _display = GetObject().GetBelow<Display>(true);
    // The search doesn't stop at a hit, so if several roots have such an object the last one
    // counts.
    for (const Engine::Share<Engine::Object>& root : GetObject().Scene()->Roots())
        if (Engine::Object* screen = root->FindDeep("CanvasScreen")) _canvasScreen = screen;
    // Needs the cameras and the display found above; it puts them into one defined state, whatever
    // the scene was saved with.
    ShowFromBoard(false);
    TailLight->SetActive(true);
    DayLight->SetActive(true);
}

void MotorcycleController::OnFrame() {
    Brake(NamedControls::IsHeld("Brake"));
    if (!IsAutomatic) ShiftByHand();
    if (NamedControls::WentDown("ChangeView") && !_isCrashed) ChangeView();
    if (NamedControls::WentDown("HeadLights")) HeadLight->SetActive(!HeadLight->IsActive());
    // If both are pressed in the same frame, right wins.
    if (NamedControls::WentDown("RightIndicator")) {
        Indicate(Indicator::Right);
    } else if (NamedControls::WentDown("LeftIndicator")) {
        Indicate(Indicator::Left);
    }
    Blink();
}

// It doesn't roll back by itself either.
void MotorcycleController::Brake(bool isBraking) {
    _isBraking = isBraking;
    BrakeLight->SetActive(isBraking);
    // At -5 turns and no input the brake holds the bike; with an input of -0.8 the rider wants to
    // go back, and it lets go.
    const bool rollsBack = RearWheelCollider->Rpm() < RollingBackRpm && _verticalInput > WantsBack;
    const float torque = isBraking || rollsBack ? BrakeForMass * _body->Mass : 0;
    FrontWheelCollider->SetBrakeTorque(torque);
    RearWheelCollider->SetBrakeTorque(torque);
}

void MotorcycleController::ChangeView() {
    // From the chase camera it goes on board, from there back. Without a chase camera the
    // condition is false, so the view from the board isn't chosen.
    ShowFromBoard(_chaseCamera && _chaseCamera->GetObject().IsActive());
}

void MotorcycleController::ShowFromBoard(bool isOnBoard) {
    // Generic because the parts differ in type; those the motorcycle lacks are passed over.
    const auto show = [](const auto& part, bool isShown) {
        if (part) part->GetObject().SetActive(isShown);
    };
    show(_onBoardCamera, isOnBoard);
    show(_display, isOnBoard);
    show(_chaseCamera, !isOnBoard);
    if (_canvasScreen) _canvasScreen->SetActive(!isOnBoard);
}

void MotorcycleController::Indicate(Indicator side) {
    // The same side again turns it off, the other side takes over at once.
    _indicator = _indicator == side ? Indicator::None : side;
    // The blinking counts from here, so a newly set light starts lit.
    _indicatorSince = Engine::Time::GameTime();
}

void MotorcycleController::Blink() {
    // After 0.7 s this is 1.4, so dark; after 1.2 s it is 2.4, which leaves 0.4, so lit again.
    const double halves = (Engine::Time::GameTime() - _indicatorSince) / BlinkSeconds;
    const bool isLit = std::fmod(halves, 2) < 1;
    TurnLeftLight->SetActive(isLit && _indicator == Indicator::Left);
    TurnRightLight->SetActive(isLit && _indicator == Indicator::Right);
}

void MotorcycleController::OnPhysics() {
    // Read before Steer and Drive, so both work with this step's input.
    _horizontalInput = NamedControls::Axis("Horizontal");
    _verticalInput = NamedControls::Axis("Vertical");
    Steer();
    ShowSteering();
    ShowRearWheel();
    ShowFrontWheel();
    if (!_isCrashed) StayUpright();
    Drive();
    _speed = _body->Velocity().Length() * Engine::KilometresPerHour;
}

void MotorcycleController::OnContactBegan(const Engine::Contact& contact) {
    // The mean force over one step: an impulse of 3 N s in 0.02 s is 150 N, enough for a crash
    // above 50 km/h. The speed compared is the one OnPhysics stored last.
    const float force = contact.Impulse.Length() / Engine::Time::PhysicsStep;
    if (!_isCrashed && force > CrashForce && _speed > CrashSpeed) Crash();
}

void MotorcycleController::Crash() {
    // Keeps further contacts from starting a second crash.
    _isCrashed = true;
    _body->LinearDamping = WreckDamping;
    for (const auto& wheel : {FrontWheelCollider, RearWheelCollider})
        wheel->SetActsAtContact(true);  // or it would stand up by itself
    if (_ragdoll) {
        // Taken off the bike first, so that the rider no longer moves with it; then he gets the
        // bike's velocities and flies on as he was going.
        _ragdoll->GetObject().SetParent(nullptr);
        _ragdoll->SetRagdoll(true);
        _ragdoll->AssignForce(_body->Velocity(), _body->AngularVelocity());
    }
    // If the rider was watching from outside, the chase camera already has its place and stays
    // there.
    if (!_onBoardCamera || !_onBoardCamera->GetObject().IsActive()) return;
    ShowFromBoard(false);
    // MotorcycleCamera doesn't move itself after a crash, so it has to be placed here. The offset
    // is along the world's axes, not the bike's.
    if (_chaseCamera) _chaseCamera->GetObject().SetPosition(_body->Position() + CrashView);
}

}  // namespace Orvane::Vehicle
