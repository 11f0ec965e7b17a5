#pragma once

#include "engine/base/Signal.h"
#include "engine/ui/Button.h"
#include "engine/ui/PointerSlide.h"

namespace Zelvic {

/// A button that counts for as long as a finger is on it: where it was pressed, or where it slid.
class ButtonCustom : public Engine::Button,
                     public Engine::IPointerEnter,
                     public Engine::IPointerExit {
public:
    bool PointerEnter() const { return _pointerEnter; }
    bool Pressed() const { return _pressed; }

    Engine::Signal<> OnPointerEnterAction;
    Engine::Signal<> OnPointerExitAction;
    Engine::Signal<> OnPointerDownAction;
    Engine::Signal<> OnPointerUpAction;

    void OnPointerEnter(const Engine::PointerEvent& event) override;
    void OnPointerExit(const Engine::PointerEvent& event) override;
    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    /// A finger that is still on it has left it by then.
    void OnDisabled() override;

private:
    void Release();
    void Leave();

    bool _pointerEnter = false;
    bool _pressed = false;

    BOOST_DESCRIBE_CLASS(ButtonCustom, (Button), (), (), ())
};

}  // namespace Zelvic
