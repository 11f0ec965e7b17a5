/*
 * Holds the driving values between whoever sets them and the car that reads them through
 * ICarControl. The setters and the reading of devices in OnFrame write the same fields, and the
 * last to write wins. Steering is the exception: both set a target, and the value the car gets
 * follows it over several frames. Initialize has to succeed before the commands have a vehicle to
 * act on; without one they do nothing. Cameras take their movement from here and hear of a change
 * of view through a signal.
 */
#pragma once

#include <string>

#include "engine/input/Keyboard.h"
#include "game/driving/effects/CarLighting.h"
#include "game/driving/player/InitializePlayer.h"

namespace Zelvic {

/// The player at the wheel: by keys, by named controls, or by what he touches on the screen. It
/// also says how he turns the camera.
class CarControllerInput : public InitializePlayer, public ICarControl {
public:
    // At 10, going from full left to full right, a way of 2, takes 0.2 s.
    float HorizontalChangeSpeed = 10;           // of the steering, each second
    bool RotateCameraWithMousePressed = false;  // else by any movement of the mouse
    bool UseBindingsFromInputManager = false;   // the names below in place of the keys

    // ReadKeys takes these two as named axes, so they count even when UseBindingsFromInputManager
    // is off.
    std::string HorizontalAxis = "Horizontal";
    std::string VerticalAxis = "Vertical";
    // From here to EnterExitKey the keys are read only while UseBindingsFromInputManager is off.
    Engine::Key PitchUpKey = Engine::Key::Keypad8;
    Engine::Key PitchDownKey = Engine::Key::Keypad2;
    Engine::Key NextGearKey = Engine::Key::LeftShift;
    Engine::Key PrevGearKey = Engine::Key::RightShift;
    Engine::Key SwitchLightsKey = Engine::Key::L;
    Engine::Key SwitchLeftTurnLightsKey = Engine::Key::Q;
    Engine::Key SwitchRightTurnLightsKey = Engine::Key::E;
    Engine::Key SwitchAlarmKey = Engine::Key::X;
    Engine::Key ConnectTrailerKey = Engine::Key::T;
    Engine::Key ResetCarKey = Engine::Key::R;
    Engine::Key RestoreCarKey = Engine::Key::F2;
    Engine::Key ChangeViewKey = Engine::Key::C;
    Engine::Key HandBrakeKey = Engine::Key::Space;
    Engine::Key BoostKey = Engine::Key::LeftAlt;
    Engine::Key EnterExitKey = Engine::Key::F;

    // From here to DpadY the names are read only while UseBindingsFromInputManager is on. Each has
    // to be one that is bound, so a renamed control must change in both places.
    std::string SteerAxis = "Steer";
    std::string AccelerationAxis = "Acceleration";
    std::string BrakeReverseAxis = "BrakeReverse";
    std::string PitchAxis = "Pitch";
    std::string NextGearButton = "NextGear";
    std::string PrevGearButton = "PrevGear";
    std::string SwitchLightsButton = "SwitchLights";
    std::string SwitchLeftTurnLightsButton = "SwitchLeftTurnLights";
    std::string SwitchRightTurnLightsButton = "SwitchRightTurnLights";
    std::string SwitchAlarmButton = "SwitchAlarm";
    std::string ConnectTrailerButton = "ConnectTrailer";
    std::string ResetCarButton = "ResetCar";
    std::string RestoreCarButton = "RestoreCar";
    std::string ChangeViewButton = "ChangeView";
    std::string HandBrakeButton = "HandBrake";
    std::string BoostButton = "Boost";
    std::string EnterExitButton = "EnterExit";
    // The pad's cross has no counterpart among the keys; it gives turn signals, alarm and trailer
    // a second way in.
    std::string DpadX = "DpadX";
    std::string DpadY = "DpadY";

    // Read in both modes, but only where the device isn't mobile.
    std::string MouseX = "Mouse X";
    std::string MouseY = "Mouse Y";

    float Acceleration() const override { return _acceleration; }
    float BrakeReverse() const override { return _brakeReverse; }
    // The eased value, not the one last asked for.
    float Horizontal() const override { return _horizontal; }
    float Pitch() const override { return _pitch; }
    bool HandBrake() const override { return _handBrake; }
    bool Boost() const override { return _boost; }

    // For controls on the screen. What these setters write lasts only while OnFrame skips its
    // reading, that is on a mobile device with a finger down; otherwise the next frame overwrites
    // it.
    void SetAcceleration(float value) { _acceleration = value; }
    void SetBrakeReverse(float value) { _brakeReverse = value; }
    void SetPitch(float value) { _pitch = value; }
    void SetHandBrake(bool isHeld) { _handBrake = isHeld; }
    void SetBoost(bool isHeld) { _boost = isHeld; }
    /// The steering follows it.
    void SetSteer(float value) { _targetHorizontal = value; }

    /// Degrees in this frame, to the right and up.
    Engine::Vector2 ViewDelta() const { return _viewDelta; }
    // On a touch screen this is true while a finger holds the view, even if it rests.
    bool ManualCameraRotation() const { return _manualCameraRotation; }

    void NextGear();
    void PrevGear();
    void SwitchLights();
    void SwitchLeftTurnSignal() { SwitchTurns(TurnsStates::Left); }
    void SwitchRightTurnSignal() { SwitchTurns(TurnsStates::Right); }
    void SwitchAlarm() { SwitchTurns(TurnsStates::Alarm); }
    void ConnectTrailer();
    void ResetCar();
    void RestoreCar();
    // No camera is known here; listeners do the switching.
    void ChangeView() { OnChangeViewAction.Raise(); }
    void TryExitFromCar();
    /// The gearbox shifts as the player likes it, if he is the one who drives.
    void TakeGearbox();

    Engine::Signal<> OnChangeViewAction;
    // Raised before the base class is torn down, so listeners can still let go of this input.
    Engine::Signal<> OnDestroyAction;

    // False if the base class refuses the vehicle, and then nothing here is changed. A vehicle
    // that isn't a car is accepted, but gets no CarControl or lighting.
    bool Initialize(VehicleController* vehicle) override;
    void Uninitialize() override;
    void OnFrame() override;
    void OnDisabled() override;
    void OnDestroyed() override;

private:
    // Defined in the .cpp. C++ allows the array to be declared with its type still incomplete, as
    // long as the type is complete where the array is defined.
    struct Command;
    static const Command Commands[];

    void LeaveWheel();
    void LookByMouse();
    void LookByTouch();
    void FindViewTouch(bool onlyNew);
    void ReadSceneKeys();
    void ReadKeys();
    void ReadNamedControls();
    void ReadDpad();
    void SwitchTurns(TurnsStates state);

    float _acceleration = 0;
    float _brakeReverse = 0;
    float _horizontal = 0;
    // Written by the readers and SetSteer; OnFrame moves _horizontal towards it.
    float _targetHorizontal = 0;
    float _pitch = 0;
    bool _handBrake = false;
    bool _boost = false;

    Engine::Vector2 _viewDelta;
    bool _manualCameraRotation = false;
    std::size_t _touchCount = 0;  // in the last frame
    int _rotateTouchId = -1;      // of the finger that turns the camera, if any
    // The cross as it was at the last reading, so that ReadDpad can tell a new press from one held
    // down.
    int _previousDpadX = 0;
    int _previousDpadY = 0;
    std::int64_t _enteredFrame = -1;  // the key that got him in doesn't get him out as well

    // Null without a car, or with one that has no lighting; the light commands then do nothing.
    Engine::Ref<CarLighting> _carLighting;

    // Code that goes through Boost.Describe sees only what is listed. A new setting or command has
    // to be added here as well; the setters and signals aren't listed.
    BOOST_DESCRIBE_CLASS(
        CarControllerInput, (InitializePlayer),
        (HorizontalChangeSpeed, RotateCameraWithMousePressed, UseBindingsFromInputManager,
         HorizontalAxis, VerticalAxis, PitchUpKey, PitchDownKey, NextGearKey, PrevGearKey,
         SwitchLightsKey, SwitchLeftTurnLightsKey, SwitchRightTurnLightsKey, SwitchAlarmKey,
         ConnectTrailerKey, ResetCarKey, RestoreCarKey, ChangeViewKey, HandBrakeKey, BoostKey,
         EnterExitKey, SteerAxis, AccelerationAxis, BrakeReverseAxis, PitchAxis, NextGearButton,
         PrevGearButton, SwitchLightsButton, SwitchLeftTurnLightsButton,
         SwitchRightTurnLightsButton, SwitchAlarmButton, ConnectTrailerButton, ResetCarButton,
         RestoreCarButton, ChangeViewButton, HandBrakeButton, BoostButton, EnterExitButton, DpadX,
         DpadY, MouseX, MouseY, NextGear, PrevGear, SwitchLights, SwitchLeftTurnSignal,
         SwitchRightTurnSignal, SwitchAlarm, ConnectTrailer, ResetCar, RestoreCar, ChangeView,
         TryExitFromCar),
        (), ())
};

}  // namespace Zelvic
