#pragma once

#include "engine/base/Signal.h"
#include "game/core/debug_menu/DebugSettingData.h"

namespace Orvane {

/// What testers can change while the game runs. Any code may add to it:
///
///     DebugSettingsHandler::RegisterSetting(DebugSettingToggleData{
///         .Id = "RIDERS_STATS", .Category = DebugSettingCategory::Pilot, .Label = "Stats off",
///         .OnToggleChanged = [](bool isOff) { ... }});
class DebugSettingsHandler {
public:
    /// The first one of an Id stays. Only a menu that is there already shows it.
    static void RegisterSetting(DebugSettingData setting);
    /// A switch that the device remembers: 1 or 0 in its preferences, under the setting's Id.
    static void RegisterPreference(DebugSettingToggleData setting);
    static const std::vector<DebugSettingData>& GetAllSettings();
    static void CleanSettings();

    static Engine::Signal<const DebugSettingData&>& OnSettingRegistered();
};

}  // namespace Orvane
