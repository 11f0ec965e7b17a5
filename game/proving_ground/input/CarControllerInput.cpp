/*
 * Turns what the player does with his devices into driving values and one-off commands for the
 * vehicle it was given. Each frame eases the steering, works out the camera movement, reads the
 * scene keys and then either the keys or the named controls. While a phone's screen is touched
 * that last step is left out, so values from the setters stay. Initialize makes this the car's
 * CarControl, unless the car follows a line, and LeaveWheel gives it up again. Keys and named
 * buttons share one table of commands, so the same methods answer both.
 */
#include "game/proving_ground/input/CarControllerInput.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/input/NamedControls.h"
#include "engine/input/Touches.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/core/utils/MathExtensions.h"
#include "game/proving_ground/GameController.h"
#include "game/proving_ground/display/GearboxSwitch.h"
#include "game/proving_ground/riders/PositioningAIControl.h"

namespace Zelvic {

REGISTER_COMPONENT(CarControllerInput);

using Engine::Key;
using Engine::Keyboard;
using Engine::NamedControls;
using Engine::PadAxis;
using Engine::PadButton;
using Engine::Touches;

namespace {

// A movement of (0.2, 0.15) gives 0.04 + 0.0225 = 0.0625 and counts; (0.1, 0.1) gives 0.02 and
// doesn't.
constexpr float LeastViewDelta = 0.05f;  // squared, of a movement that means the view
constexpr float TimeScaleStep = 0.1f;

// The initializer does the binding, before any component reads a control; the variable itself
// isn't read. The names have to match the default strings in the header. "Vertical" is one axis
// for both pedals, while "Acceleration" and "BrakeReverse" split the same keys and triggers in
// two.
[[maybe_unused]] const bool areBound = NamedControls::Bind({
    {.Name = "Horizontal",
     .Up = {Key::D, Key::Right},
     .Down = {Key::A, Key::Left},
     .PadUp = {PadAxis::LeftX}},
    {.Name = "Vertical",
     .Up = {Key::W, Key::Up},
     .Down = {Key::S, Key::Down},
     .PadUp = {PadAxis::LeftY, PadAxis::RightTrigger},
     .PadDown = {PadAxis::LeftTrigger}},
    {.Name = "Mouse X", .MouseAxis = Engine::MouseAxis::X, .PadUp = {PadAxis::RightX}},
    {.Name = "Mouse Y", .MouseAxis = Engine::MouseAxis::Y, .PadUp = {PadAxis::RightY}},
    {.Name = "Steer",
     .Up = {Key::D, Key::Right},
     .Down = {Key::A, Key::Left},
     .PadUp = {PadAxis::LeftX}},
    {.Name = "Acceleration", .Up = {Key::W, Key::Up}, .PadUp = {PadAxis::RightTrigger}},
    {.Name = "BrakeReverse", .Up = {Key::S, Key::Down}, .PadUp = {PadAxis::LeftTrigger}},
    {.Name = "Pitch", .Up = {Key::Keypad8}, .Down = {Key::Keypad2}, .PadUp = {PadAxis::LeftY}},
    {.Name = "HandBrake", .Up = {Key::Space}, .PadButtons = {PadButton::South}},
    {.Name = "Boost", .Up = {Key::LeftAlt}, .PadButtons = {PadButton::East}},
    {.Name = "NextGear", .Up = {Key::LeftShift}, .PadButtons = {PadButton::RightShoulder}},
    {.Name = "PrevGear", .Up = {Key::RightShift}, .PadButtons = {PadButton::LeftShoulder}},
    {.Name = "SwitchLights", .Up = {Key::L}, .PadButtons = {PadButton::LeftStick}},
    {.Name = "SwitchLeftTurnLights", .Up = {Key::Q}},
    {.Name = "SwitchRightTurnLights", .Up = {Key::E}},
    {.Name = "SwitchAlarm", .Up = {Key::X}},
    {.Name = "ConnectTrailer", .Up = {Key::T}},
    {.Name = "ResetCar", .Up = {Key::R}, .PadButtons = {PadButton::West}},
    {.Name = "RestoreCar", .Up = {Key::F2}, .PadButtons = {PadButton::RightStick}},
    {.Name = "ChangeView", .Up = {Key::C}, .PadButtons = {PadButton::Back}},
    {.Name = "EnterExit", .Up = {Key::F}, .PadButtons = {PadButton::North}},
    {.Name = "DpadX", .PadUp = {PadAxis::DpadX}},
    {.Name = "DpadY", .PadUp = {PadAxis::DpadY}},
});

}  // namespace

/// What a key or a named button does once.
struct CarControllerInput::Command {
    // Pointers to members, not values, so one table serves all instances and each looks up its own
    // settings.
    Engine::Key CarControllerInput::* Key;
    std::string CarControllerInput::* Button;
    void (CarControllerInput::*Act)();
};

// ReadKeys and ReadNamedControls both run through this in order. Leaving the car stands last, so
// other commands pressed in the same frame are carried out first.
const CarControllerInput::Command CarControllerInput::Commands[] = {
    {&CarControllerInput::NextGearKey, &CarControllerInput::NextGearButton,
     &CarControllerInput::NextGear},
    {&CarControllerInput::PrevGearKey, &CarControllerInput::PrevGearButton,
     &CarControllerInput::PrevGear},
    {&CarControllerInput::SwitchLightsKey, &CarControllerInput::SwitchLightsButton,
     &CarControllerInput::SwitchLights},
    {&CarControllerInput::SwitchLeftTurnLightsKey, &CarControllerInput::SwitchLeftTurnLightsButton,
     &CarControllerInput::SwitchLeftTurnSignal},
    {&CarControllerInput::SwitchRightTurnLightsKey,
     &CarControllerInput::SwitchRightTurnLightsButton, &CarControllerInput::SwitchRightTurnSignal},
    {&CarControllerInput::SwitchAlarmKey, &CarControllerInput::SwitchAlarmButton,
     &CarControllerInput::SwitchAlarm},
    {&CarControllerInput::ConnectTrailerKey, &CarControllerInput::ConnectTrailerButton,
     &CarControllerInput::ConnectTrailer},
    {&CarControllerInput::ResetCarKey, &CarControllerInput::ResetCarButton,
     &CarControllerInput::ResetCar},
    {&CarControllerInput::RestoreCarKey, &CarControllerInput::RestoreCarButton,
     &CarControllerInput::RestoreCar},
    {&CarControllerInput::ChangeViewKey, &CarControllerInput::ChangeViewButton,
     &CarControllerInput::ChangeView},
    {&CarControllerInput::EnterExitKey, &CarControllerInput::EnterExitButton,
     &CarControllerInput::TryExitFromCar},
};

bool CarControllerInput::Initialize(VehicleController* vehicle) {
    if (!InitializePlayer::Initialize(vehicle)) return false;
    // Noted before the check for a car, as TryExitFromCar needs it for other vehicles too.
    _enteredFrame = Engine::Time::FrameNumber();
    if (!Car()) return true;
    _carLighting = Car()->GetObject().GetBelow<CarLighting>();
    // Drivers who follow a line are only watched.
    if (!Car()->GetObject().Get<PositioningAIControl>()) Car()->CarControl = this;
    // Has to follow the assignment of CarControl, since it does nothing for an input that isn't
    // driving.
    TakeGearbox();
    return true;
}

void CarControllerInput::Uninitialize() {
    // Goes first, so that Car() is asked before the base class does its part.
    LeaveWheel();
    _carLighting = nullptr;
    InitializePlayer::Uninitialize();
}

void CarControllerInput::OnDestroyed() {
    OnDestroyAction.Raise();
    InitializePlayer::OnDestroyed();
}

void CarControllerInput::OnDisabled() {
    LeaveWheel();
    InitializePlayer::OnDisabled();
}

// GearboxSwitch calls this on the inputs it finds when the choice changes, so it has to leave
// alone a car that somebody else drives.
void CarControllerInput::TakeGearbox() {
    if (Car() && Car()->CarControl == this)
        Car()->Gearbox.AutomaticGearBox = GearboxSwitch::IsAutomatic();
}

void CarControllerInput::LeaveWheel() {
    // Another driver's control is left in place, and a second call does nothing, because
    // CarControl no longer points here.
    if (!Car() || Car()->CarControl != this) return;
    Car()->CarControl = nullptr;
    // Whoever drives it next may be the computer, which doesn't shift.
    Car()->Gearbox.AutomaticGearBox = true;
}

void CarControllerInput::OnFrame() {
    // Moves by a limited step towards the target: at a speed of 10 and frames of 0.02 s that is
    // 0.2, so full lock from the middle takes five frames. The target is the one left by an
    // earlier reading or by SetSteer, as the controls are read further down.
    _horizontal = Orvane::Utils::MoveTowards(_horizontal, _targetHorizontal,
                                             HorizontalChangeSpeed * Engine::Time::FrameTime());
    // A bike leans by this.
    if (Car() && Car()->CarControl == this) Car()->HorizontalTargetControl = _horizontal;
    const bool isMobile = Engine::Device::Current().IsMobile;
    isMobile ? LookByTouch() : LookByMouse();
    // Read before the return below, so that these keys work while the screen is touched as well.
    ReadSceneKeys();
    // What is on the screen sets the rest.
    if (isMobile && !Touches::All().empty()) return;
    UseBindingsFromInputManager ? ReadNamedControls() : ReadKeys();
}

void CarControllerInput::LookByMouse() {
    _manualCameraRotation = RotateCameraWithMousePressed
                                ? Touches::Find(Touches::Mouse) != nullptr
                                : Dot(_viewDelta, _viewDelta) > LeastViewDelta;
    _viewDelta = {NamedControls::Axis(MouseX), NamedControls::Axis(MouseY)};
}

// Looks for a finger only when the number of touches changes; in between it follows the one it has
// by its id. Without such a finger the movement is zero, so the camera isn't turned by an old
// value.
void CarControllerInput::LookByTouch() {
    const std::size_t count = Touches::All().size();
    // With one more finger down, only a touch that has just begun may take the view. Otherwise a
    // finger that slid off a button could take it.
    if (count > _touchCount && !_manualCameraRotation) FindViewTouch(true);
    // With one finger fewer, the one that turned the view may be gone, so any that is still down
    // off the canvas may take over.
    if (count < _touchCount && _manualCameraRotation) FindViewTouch(false);
    _touchCount = count;
    const Engine::Touch* touch = Touches::Find(_rotateTouchId);
    _viewDelta = touch ? touch->Movement : Engine::Vector2{};
}

void CarControllerInput::FindViewTouch(bool onlyNew) {
    const std::vector<Engine::Touch>& touches = Touches::All();
    const auto found = std::ranges::find_if(touches, [&](const Engine::Touch& touch) {
        // Touches on the canvas belong to its controls and mustn't turn the camera too.
        return (touch.HasBegun || !onlyNew) && !Engine::Canvas::HitTest(touch.Position);
    });
    _manualCameraRotation = found != touches.end();
    _rotateTouchId = _manualCameraRotation ? found->Id : -1;
}

void CarControllerInput::ReadSceneKeys() {
    GameController* scene = GameController::Instance();
    // Without a GameController these keys do nothing.
    if (!scene) return;
    if (Keyboard::WentDown(Key::F3)) scene->RestartScene();
    if (Keyboard::WentDown(Key::N)) scene->SetNextCar();
    if (Keyboard::WentDown(Key::Equals)) scene->ChangeTimeScale(TimeScaleStep);
    if (Keyboard::WentDown(Key::Minus)) scene->ChangeTimeScale(-TimeScaleStep);
}

void CarControllerInput::ReadKeys() {
    _targetHorizontal = NamedControls::Axis(HorizontalAxis);
    const float vertical = NamedControls::Axis(VerticalAxis);
    // One axis gives both pedals: -0.4 means no acceleration and 0.4 of brake, so the two are
    // never pressed together in this mode.
    _acceleration = Orvane::Utils::Clamp(vertical);
    _brakeReverse = Orvane::Utils::Clamp(-vertical);
    _boost = Keyboard::IsHeld(BoostKey);
    _handBrake = Keyboard::IsHeld(HandBrakeKey);
    const bool pitchesDown = Keyboard::IsHeld(PitchDownKey);
    // With both keys held, up wins.
    _pitch = Keyboard::IsHeld(PitchUpKey) ? 1.0f : pitchesDown ? -1.0f : 0.0f;
    for (const Command& command : Commands)
        if (Keyboard::WentDown(this->*command.Key)) (this->*command.Act)();
}

void CarControllerInput::ReadNamedControls() {
    _targetHorizontal = NamedControls::Axis(SteerAxis);
    // Two separate axes here, so unlike in ReadKeys both pedals can be pressed at once.
    _acceleration = NamedControls::Axis(AccelerationAxis);
    _brakeReverse = NamedControls::Axis(BrakeReverseAxis);
    _boost = NamedControls::IsHeld(BoostButton);
    _handBrake = NamedControls::IsHeld(HandBrakeButton);
    _pitch = NamedControls::Axis(PitchAxis);
    for (const Command& command : Commands)
        if (NamedControls::WentDown(this->*command.Button)) (this->*command.Act)();
    ReadDpad();
}

// Held down, it counts once.
void CarControllerInput::ReadDpad() {
    // The cast cuts towards zero, so 0.9 counts as not pressed and 1 as pressed.
    const auto x = static_cast<int>(NamedControls::Axis(DpadX));
    const auto y = static_cast<int>(NamedControls::Axis(DpadY));
    // The exchange stores the new value and hands back the old one, and only a step away from 0
    // counts. The values 0, 1, 1, 0 act once; a jump from 1 straight to -1 does nothing until the
    // pad has gone back to 0.
    if (const int pressed = std::exchange(_previousDpadX, x) == 0 ? x : 0)
        pressed < 0 ? SwitchLeftTurnSignal() : SwitchRightTurnSignal();
    if (const int pressed = std::exchange(_previousDpadY, y) == 0 ? y : 0)
        pressed < 0 ? SwitchAlarm() : ConnectTrailer();
}

void CarControllerInput::NextGear() {
    if (Car()) Car()->NextGear();
}
void CarControllerInput::PrevGear() {
    if (Car()) Car()->PrevGear();
}
void CarControllerInput::SwitchLights() {
    if (_carLighting) _carLighting->SwitchMainLights();
}
void CarControllerInput::SwitchTurns(TurnsStates state) {
    if (_carLighting) _carLighting->TurnsEnable(state);
}
void CarControllerInput::ConnectTrailer() {
    if (Car()) Car()->TryConnectDisconnectTrailer();
}
void CarControllerInput::ResetCar() {
    // Asks for the vehicle, not the car, so it also works where Car() is null, unlike the gears
    // and the trailer.
    if (Vehicle()) Vehicle()->ResetVehicle();
}
void CarControllerInput::RestoreCar() {
    if (Vehicle()) Vehicle()->RestoreVehicle();
}

void CarControllerInput::TryExitFromCar() {
    if (_enteredFrame == Engine::Time::FrameNumber()) return;
    // The player is looked for above this object; without one the command does nothing.
    if (auto* player = GetObject().GetAbove<PlayerController>()) player->ExitFromCar();
}

}  // namespace Zelvic
