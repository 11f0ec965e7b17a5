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
    static const std::vector<DebugSettingData>& GetAllSettings();
    static void CleanSettings();

    static Engine::Signal<const DebugSettingData&>& OnSettingRegistered();
};

}  // namespace Orvane
