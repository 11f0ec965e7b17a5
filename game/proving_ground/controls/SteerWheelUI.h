#pragma once

#include "engine/ui/PointerEvent.h"
#include "game/proving_ground/input/CarControllerInput.h"

namespace Zelvic {

/// A steering wheel under a finger. Let go, it turns back, or into a slide.
class SteerWheelUI : public Engine::Component,
                     public Engine::IPointerDown,
                     public Engine::IPointerUp {
public:
    static constexpr std::string_view Optional[] = {"UserInput"};

    Engine::Ref<CarControllerInput> UserInput;
    float MaxSteerWheelAngle = 180;        // degrees
    float SteerWheelToDefaultSpeed = 360;  // degrees a second

    float HorizontalControl() const { return _horizontalControl; }  // -1 to 1

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent&) override { _finger = NoFinger; }
    void OnFrame() override;
    void OnDisabled() override;

private:
    static constexpr int NoFinger = -1;

    Engine::Vector2 Middle() const;

    float _horizontalControl = 0;
    float _currentSteerAngle = 0;   // degrees to the left
    int _finger = NoFinger;         // that holds it
    Engine::Vector2 _prevTouchPos;  // from the finger to the middle

    BOOST_DESCRIBE_CLASS(SteerWheelUI, (Component),
                         (UserInput, MaxSteerWheelAngle, SteerWheelToDefaultSpeed), (), ())
};

}  // namespace Zelvic
