/*
 * Builds the testers' menu from settings as they are registered, and opens or closes it after a
 * long press or by a script step. OnCreated takes the place of an earlier menu, subscribes to
 * DebugSettingsHandler and then registers its own settings, which reach AddControl like those of
 * others. AddControl picks the template by the kind of setting and gets the panel from PanelOf,
 * which makes it on first use together with its radio button. Those buttons lead to ShowPanel.
 */
#include "game/core/debug_menu/DebugMenuUI.h"

#include "engine/base/Error.h"
#include "engine/base/Preferences.h"
#include "engine/base/Reflection.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "engine/scene/Script.h"
#include "game/core/debug_menu/DebugControls.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"
#include "game/core/debug_menu/DebugSystem.h"
#include "game/core/debugger/DebugFPSInfo.h"
#include "game/core/debugger/FpsDisplayer.h"
#include "game/core/events/EventBus.h"

namespace Orvane {

using Engine::Preferences;
using Engine::Time;

namespace {

REGISTER_COMPONENT(DebugPanelUI);
REGISTER_COMPONENT(DebugMenuUI);

Engine::Ref<DebugMenuUI> instance;

// The menu gives away coins, so no finger opens it on a player's device. This makes it a tester's.
Engine::Task<> ToggleByScript(Engine::Script::Words) {
    if (!instance) throw Engine::Error("there is no debug menu yet");
    // Stored before the event is raised, because a DebugEnabler that hears of it reads the
    // preference at once.
    Preferences::Shared().Set("DEBUG_MENU", 1);
    EventBus<OnDebugSystemToggle>::Raise({DebugSystem::MENU});
    instance->ToggleMenu();
    return {};
}

// Nobody reads the value; its initializer is what adds the step at program start.
[[maybe_unused]] const bool opensByScript =
    Engine::Script::AddStep("debug-menu", "debug-menu (opens or closes it)", &ToggleByScript);

}  // namespace

DebugMenuUI* DebugMenuUI::Instance() {
    return instance.Get();
}

void DebugMenuUI::OnCreated() {
    // The old menu has to go before this one registers anything, since its OnDestroyed cleans the
    // settings.
    if (instance) instance->GetObject().DestroyNow();
    instance = this;
    GetObject().SurviveSceneLoads();
    _press = Engine::MakeShare<Timer::CountdownTimer>(*this, _holdDuration);
    _press->OnTimerStop.Add(*this, &DebugMenuUI::ToggleMenu);
    // Subscribed before RegisterOwnSettings, or the menu's own settings would get no controls.
    DebugSettingsHandler::OnSettingRegistered().Add(*this, &DebugMenuUI::AddControl);
    RegisterOwnSettings();
    // Panels start inactive, so one has to be chosen; the time scale has just made that of Race.
    ShowPanel(DebugSettingCategory::Race);
}

void DebugMenuUI::OnDestroyed() {
    DebugSettingsHandler::CleanSettings();
}

void DebugMenuUI::StartPress() {
    // A second press during the countdown doesn't start it anew.
    if (!_press->IsRunning()) _press->Start();
}

void DebugMenuUI::StopPress() {
    _press->Stop(false);
}

void DebugMenuUI::ToggleMenu() {
    _canvas->SetActive(!_canvas->IsActive());
}

void DebugMenuUI::RegisterOwnSettings() {
    DebugSettingsHandler::RegisterSetting(
        DebugSettingSliderData{.Id = "TIME_SCALE",
                               .Category = DebugSettingCategory::Race,
                               .Label = "Time Scale",
                               .MinValue = 0,
                               .MaxValue = 5,
                               .DefaultValue = Time::Scale(),
                               .OnValueChanged = &Time::SetScale});
    DebugSettingsHandler::RegisterPreference(
        {.Id = Debugger::DebugFPSInfo::Preference,
         .Category = DebugSettingCategory::Quality,
         .Label = "Frame Rate",
         .OnToggleChanged = &Debugger::FpsDisplayer::SetEnabled});
}

void DebugMenuUI::AddControl(const DebugSettingData& setting) {
    // The three kinds share no base class, hence the generic parameter. It is called only in the
    // branch that matches, so a setting makes no more than its own panel.
    const auto parent = [this](const auto& data) -> Engine::Object& {
        return PanelOf(data.Category).Parent();
    };
    if (const auto* slider = std::get_if<DebugSettingSliderData>(&setting))
        return _sliderTemplate->Copy<DebugSliderUI>(parent(*slider)).Initialize(*slider);
    if (const auto* toggle = std::get_if<DebugSettingToggleData>(&setting))
        return _toggleTemplate->Copy<DebugToggleUI>(parent(*toggle)).Initialize(*toggle);
    if (const auto* button = std::get_if<DebugSettingButtonData>(&setting))
        return _buttonTemplate->Copy<DebugButtonUI>(parent(*button)).Initialize(*button);
}

DebugPanelUI& DebugMenuUI::PanelOf(DebugSettingCategory category) {
    // The first setting of Quality makes a panel and a button named "Quality"; the second one
    // finds the panel here and adds no button.
    if (const auto* known = _panels.Find(category)) return **known;

    const std::string name(Engine::EnumName(category));
    auto& panel = _panelTemplate->Copy<DebugPanelUI>(*_canvas);
    panel.GetObject().SetName(name);
    panel.GetObject().SetActive(false);
    panel.SetTitle(name);
    _panels.Set(category, &panel);
    auto& button = _radioButtonTemplate->Copy<DebugButtonUI>(*_radioButtonParent);
    button.Initialize(
        {.Id = name, .Category = category, .Label = name, .OnButtonPressed = {[this, category] {
                                                              ShowPanel(category);
                                                          }}});
    return panel;
}

void DebugMenuUI::ShowPanel(DebugSettingCategory category) {
    // A category without a panel leaves them all hidden.
    for (const auto& [each, panel] : _panels)
        panel->GetObject().SetActive(each == category);
}

}  // namespace Orvane
