#pragma once

#include "engine/scene/Object.h"
#include "engine/ui/PointerEvent.h"

namespace Zelvic {

/// A stick under a thumb, which it follows from wherever that was put down.
class MobileStickUI : public Engine::Component,
                      public Engine::IDragStart,
                      public Engine::IDrag,
                      public Engine::IDragEnd {
public:
    Engine::Ref<Engine::Object> StickIcon;
    // In units of the canvas.
    float MaxRadius = 200;
    float DeadZone = 30;

    bool IsPressed() const { return _isPressed; }
    /// Right and up.
    Engine::Vector2 InputValue() const { return _inputValue; }

    void OnDragStart(const Engine::PointerEvent&) override { _isPressed = true; }
    void OnDrag(const Engine::PointerEvent& event) override;
    void OnDragEnd(const Engine::PointerEvent&) override { Release(); }
    void OnDisabled() override;

private:
    float AxisValue(float way) const;
    void Release();
    void MoveStick(Engine::Vector2 place);

    Engine::Vector2 _stickPos;
    Engine::Vector2 _inputValue;
    bool _isPressed = false;

    BOOST_DESCRIBE_CLASS(MobileStickUI, (Component), (StickIcon, MaxRadius, DeadZone), (), ())
};

}  // namespace Zelvic
