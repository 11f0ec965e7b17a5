/*
 * Declares three components that each turn one setting into a working control. Whoever copies one
 * from its template calls Initialize once, since each call subscribes to the control again.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Toggle.h"
#include "game/core/debug_menu/DebugSettingData.h"

// The controls of the debug menu, one for each kind of setting. Scripts find them by its Id.

namespace Orvane {

// The only one that puts a step of its own between control and callback: OnValueChanged rounds the
// value and updates the text beside the slider.
class DebugSliderUI : public Engine::Component {
public:
    void Initialize(const DebugSettingSliderData& setting);

private:
    void OnValueChanged(float value);

    Engine::Ref<Engine::Label> _label;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::Label> _value;
    // A copy, because the callback in it is needed long after Initialize has returned.
    DebugSettingSliderData _data;

    BOOST_DESCRIBE_CLASS(DebugSliderUI, (Component), (), (), (_label, _slider, _value))
};

class DebugToggleUI : public Engine::Component {
public:
    void Initialize(const DebugSettingToggleData& setting);

private:
    Engine::Ref<Engine::Label> _label;
    Engine::Ref<Engine::Toggle> _toggle;

    BOOST_DESCRIBE_CLASS(DebugToggleUI, (Component), (), (), (_label, _toggle))
};

class DebugButtonUI : public Engine::Component {
public:
    void Initialize(const DebugSettingButtonData& setting);

private:
    Engine::Ref<Engine::Label> _label;
    Engine::Ref<Engine::Button> _button;

    BOOST_DESCRIBE_CLASS(DebugButtonUI, (Component), (), (), (_label, _button))
};

}  // namespace Orvane
