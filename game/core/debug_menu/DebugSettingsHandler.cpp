/*
 * Keeps one process-wide list of debug settings, in order of registration and unique by Id.
 * Registering first adds to the list and then raises the signal, so a listener that reads the list
 * already finds the new entry in it. Cleaning empties the list without raising anything, and the
 * same Ids can then be registered again.
 */
#include "game/core/debug_menu/DebugSettingsHandler.h"

#include <algorithm>

#include "engine/base/Preferences.h"

namespace Orvane {
namespace {

std::vector<DebugSettingData>& Settings() {
    static auto& settings = *new std::vector<DebugSettingData>();
    return settings;
}

const std::string& IdOf(const DebugSettingData& setting) {
    return std::visit([](const auto& data) -> const std::string& { return data.Id; }, setting);
}

}  // namespace

void DebugSettingsHandler::RegisterSetting(DebugSettingData setting) {
    if (std::ranges::find(Settings(), IdOf(setting), &IdOf) != Settings().end()) return;
    Settings().push_back(setting);
    OnSettingRegistered().Raise(setting);
}

void DebugSettingsHandler::RegisterPreference(DebugSettingToggleData setting) {
    // Only a stored 1 counts as on, and it overrides the default that the caller gave.
    setting.DefaultValue = Engine::Preferences::Shared().Integer(setting.Id) == 1;
    // The Id is copied because the setting is moved away below. The preference is written before
    // the caller's handler runs, so the handler already reads the new value.
    setting.OnToggleChanged = [key = setting.Id,
                               changed = std::move(setting.OnToggleChanged)](bool isOn) {
        Engine::Preferences::Shared().Set(key, isOn ? 1 : 0);
        if (changed) changed(isOn);
    };
    RegisterSetting(std::move(setting));
}

const std::vector<DebugSettingData>& DebugSettingsHandler::GetAllSettings() {
    return Settings();
}

void DebugSettingsHandler::CleanSettings() {
    Settings().clear();
}

Engine::Signal<const DebugSettingData&>& DebugSettingsHandler::OnSettingRegistered() {
    static auto& registered = *new Engine::Signal<const DebugSettingData&>();
    return registered;
}

}  // namespace Orvane
