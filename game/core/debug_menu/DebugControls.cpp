/*
 * Fills the copied controls of the debug menu from their settings and passes what the tester does
 * on to the callbacks of those settings. Each Initialize names the object by the setting's Id and
 * puts the start value in before it subscribes, so that showing a default doesn't count as a
 * change.
 */
#include "game/core/debug_menu/DebugControls.h"

#include <cmath>

#include "engine/base/NumberText.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(DebugSliderUI);
REGISTER_COMPONENT(DebugToggleUI);
REGISTER_COMPONENT(DebugButtonUI);

std::string Shown(float value) {
    return Engine::ShortestText(value, Engine::Device::Current().Culture());
}

}  // namespace

void DebugSliderUI::Initialize(const DebugSettingSliderData& setting) {
    GetObject().SetName(setting.Id);
    _data = setting;
    _label->SetText(setting.Label);
    _slider->SetLimits(setting.MinValue, setting.MaxValue);
    _slider->SetSilently(setting.DefaultValue);
    _value->SetText(Shown(setting.DefaultValue));
    _slider->Changed.Add(*this, &DebugSliderUI::OnValueChanged);
}

void DebugSliderUI::OnValueChanged(float value) {
    // For example 1.23456 becomes 123.456, then 123, then 1.23; callback and label both get this
    // value, while the slider itself isn't moved.
    const float rounded = std::nearbyint(value * 100) / 100;  // the finger is no finer than that
    if (_data.OnValueChanged) _data.OnValueChanged(rounded);
    _value->SetText(Shown(rounded));
}

void DebugToggleUI::Initialize(const DebugSettingToggleData& setting) {
    GetObject().SetName(setting.Id);
    _label->SetText(setting.Label);
    _toggle->SetSilently(setting.DefaultValue);
    if (setting.OnToggleChanged) _toggle->Changed.Add(*this, setting.OnToggleChanged);
}

void DebugButtonUI::Initialize(const DebugSettingButtonData& setting) {
    GetObject().SetName(setting.Id);
    _label->SetText(setting.Label);
    // Each callback has its own subscription; empty ones are skipped.
    for (const std::function<void()>& call : setting.OnButtonPressed)
        if (call) _button->Clicked.Add(*this, call);
}

}  // namespace Orvane
