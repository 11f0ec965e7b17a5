#pragma once

#include "game/driving/controllers/CarController.h"
#include "game/driving/effects/LightObject.h"

namespace Zelvic {

enum class TurnsStates { Off, Left, Right, Alarm };
BOOST_DESCRIBE_ENUM(TurnsStates, Off, Left, Right, Alarm)

/// All lamps of a vehicle, and of the trailer behind it. Those for braking and for reverse follow
/// the vehicle; the others are switched by whoever drives it.
class CarLighting : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"AdditionalLighting"};

    float TurnsSwitchHalfRepeatTime = 0.5f;  // s that a turn signal is lit, and then dark
    Engine::Ref<CarLighting> AdditionalLighting;

    /// From now on that set shows what this one does, in place of the one before.
    void Couple(CarLighting* trailer);

    CarController* Car() const { return _car.Get(); }
    void SetCar(CarController* car);

    void SetActiveMainLights(bool isOn);
    void SetActiveBrake(bool isOn) { SetActive(CarLightType::Brake, isOn); }
    void SetActiveReverse(bool isOn) { SetActive(CarLightType::Reverse, isOn); }
    /// Nothing without main lamps.
    void SwitchMainLights();
    /// Asking for what runs already switches it off.
    void TurnsEnable(TurnsStates state);
    void SetLights(CarLightType type, bool isOn);
    void SwitchOffAllLights();

    bool MainLightsIsOn() const { return _mainLightsIsOn; }
    TurnsStates CurrentTurnsState() const { return _currentTurnsState; }

    Engine::Signal<CarLightType, bool> OnSetActiveLight;

    void OnStarted() override;
    void OnFrame() override;

private:
    using Lamps = std::vector<Engine::Ref<LightObject>>;

    void SetActive(CarLightType type, bool isOn);
    void OnChangeGear(int gear) { SetActiveReverse(gear < 0); }
    void SwitchTurns(bool isOn) const;

    Lamps _lamps[5];  // by their type
    Lamps _activeTurns;
    Engine::Ref<CarController> _car;
    TurnsStates _currentTurnsState = TurnsStates::Off;
    double _turnsSince = 0;  // s
    bool _inBrake = false;
    bool _mainLightsIsOn = false;

    BOOST_DESCRIBE_CLASS(CarLighting, (Component),
                         (TurnsSwitchHalfRepeatTime, SwitchMainLights, SwitchOffAllLights), (), ())
};

}  // namespace Zelvic
