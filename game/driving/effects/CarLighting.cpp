/*
 * Switches a vehicle's lamps by type and passes each change on to the coupled trailer. Brake lamps
 * follow the car in OnFrame, reverse lamps follow its gear signal, and the rest wait for a call.
 * Turn signals run apart from the others: TurnsEnable gathers the lamps in _activeTurns and
 * OnFrame blinks them by the time since _turnsSince. Because TurnsEnable toggles, both sets must
 * be in the same state before a change is handed on, which Couple brings about.
 */
#include "game/driving/effects/CarLighting.h"

#include <cmath>

#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(CarLighting);

namespace {

// Not for Off, which would come out as TurnRight; callers test for it first.
CarLightType LightOf(TurnsStates state) {
    if (state == TurnsStates::Alarm) return CarLightType::Alarm;
    return state == TurnsStates::Left ? CarLightType::TurnLeft : CarLightType::TurnRight;
}

}  // namespace

void CarLighting::OnStarted() {
    auto* car = GetObject().GetAbove<CarController>();
    const Engine::Object& vehicle = car ? car->GetObject() : GetObject();
    // Lamps of type Alarm are left out, since the alarm is made of the left and right ones
    // together.
    for (LightObject* lamp : vehicle.GetAllBelow<LightObject>(true))
        if (lamp->CarLightType != CarLightType::Alarm)
            _lamps[static_cast<std::size_t>(lamp->CarLightType)].emplace_back(lamp);
    // A car that was set before the start is kept.
    if (!_car) SetCar(car);
}

// The old car is no longer heard after this, so its reverse lamps are put out here, or they could
// stay lit. Null just lets go of the car.
void CarLighting::SetCar(CarController* car) {
    if (_car) {
        _car->OnChangeGearAction.Remove(*this, &CarLighting::OnChangeGear);
        SetActiveReverse(false);
    }
    _car = car;
    if (_car) _car->OnChangeGearAction.Add(*this, &CarLighting::OnChangeGear);
}

void CarLighting::Couple(CarLighting* trailer) {
    if (AdditionalLighting) AdditionalLighting->SwitchOffAllLights();
    AdditionalLighting = trailer;
    if (!trailer) return;
    trailer->SetLights(CarLightType::Main, _mainLightsIsOn);
    trailer->SetLights(CarLightType::Brake, _inBrake);
    trailer->SetLights(CarLightType::Reverse, _car && _car->CurrentGear() < 0);
    // Asked for only if the states differ, because the same state again would switch the trailer's
    // signals off.
    if (trailer->_currentTurnsState != _currentTurnsState) trailer->TurnsEnable(_currentTurnsState);
    // TurnsEnable has set the trailer's start to now; sharing this one keeps both blinking in
    // step.
    trailer->_turnsSince = _turnsSince;
}

void CarLighting::OnFrame() {
    // A wreck's brake stays as it was, so its speed has to tell that nobody brakes any more.
    const bool isBraking = _car && !_car->BlockControl && _car->CurrentBrake() > 0;
    // Acts on changes alone. A trailer's set without a car therefore never overrides the brake
    // lamps that it was told to light.
    if (isBraking != _inBrake) {
        _inBrake = isBraking;
        SetActiveBrake(isBraking);
    }
    if (_activeTurns.empty() || TurnsSwitchHalfRepeatTime <= 0) return;
    // Even halves are lit, odd ones dark. With 0.5 s a half, 1.2 s give 2.4, which leaves 0.4 and
    // is lit; 0.7 s give 1.4 and are dark.
    const double halves = (Engine::Time::GameTime() - _turnsSince) / TurnsSwitchHalfRepeatTime;
    SwitchTurns(std::fmod(halves, 2) < 1);
}

void CarLighting::SetActive(CarLightType type, bool isOn) {
    for (const Engine::Ref<LightObject>& lamp : _lamps[static_cast<std::size_t>(type)])
        if (lamp) lamp->Switch(isOn, false);
    OnSetActiveLight.Raise(type, isOn);
    if (AdditionalLighting) AdditionalLighting->SetActive(type, isOn);
}

void CarLighting::SetActiveMainLights(bool isOn) {
    _mainLightsIsOn = isOn;
    SetActive(CarLightType::Main, isOn);
}

void CarLighting::SwitchMainLights() {
    if (!_lamps[static_cast<std::size_t>(CarLightType::Main)].empty())
        SetActiveMainLights(!_mainLightsIsOn);
}

void CarLighting::SwitchTurns(bool isOn) const {
    for (const Engine::Ref<LightObject>& lamp : _activeTurns)
        if (lamp) lamp->Switch(isOn, false);
}

void CarLighting::TurnsEnable(TurnsStates state) {
    // Has to come before the list is cleared, or lamps that are lit at this moment would stay on.
    SwitchTurns(false);
    _activeTurns.clear();
    if (state == _currentTurnsState) {
        if (state != TurnsStates::Off) OnSetActiveLight.Raise(LightOf(state), false);
        _currentTurnsState = TurnsStates::Off;
    } else {
        _currentTurnsState = state;
        _turnsSince = Engine::Time::GameTime();
        const auto add = [this](CarLightType side) {
            const Lamps& lamps = _lamps[static_cast<std::size_t>(side)];
            _activeTurns.insert(_activeTurns.end(), lamps.begin(), lamps.end());
        };
        const bool isAlarm = state == TurnsStates::Alarm;
        if (isAlarm || state == TurnsStates::Left) add(CarLightType::TurnLeft);
        if (isAlarm || state == TurnsStates::Right) add(CarLightType::TurnRight);
        if (state != TurnsStates::Off) OnSetActiveLight.Raise(LightOf(state), true);
        SwitchTurns(true);
    }
    if (AdditionalLighting) AdditionalLighting->TurnsEnable(state);
}

void CarLighting::SetLights(CarLightType type, bool isOn) {
    switch (type) {
        case CarLightType::Main:
            return SetActiveMainLights(isOn);
        case CarLightType::Brake:
        case CarLightType::Reverse:
            return SetActive(type, isOn);
        case CarLightType::TurnLeft:
            return TurnsEnable(isOn ? TurnsStates::Left : TurnsStates::Off);
        case CarLightType::TurnRight:
            return TurnsEnable(isOn ? TurnsStates::Right : TurnsStates::Off);
        case CarLightType::Alarm:
            return TurnsEnable(isOn ? TurnsStates::Alarm : TurnsStates::Off);
    }
}

void CarLighting::SwitchOffAllLights() {
    SetActiveMainLights(false);
    SetActiveBrake(false);
    SetActiveReverse(false);
    // Does no harm if they are off already: the state matches and is set to Off again.
    TurnsEnable(TurnsStates::Off);
}

}  // namespace Zelvic
