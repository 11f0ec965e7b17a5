/*
 * Switches a list of objects on or off by a number in the device's preferences, once at creation
 * and again whenever testers flip the switch.
 */
#include "game/race_presentation/debug/RaceDebugChecker.h"

#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceDebugChecker);

void RaceDebugChecker::OnCreated() {
    // Captures no checker but finds them when the switch is flipped, so it reaches those of the
    // current scenes, and each reads its own key again.
    const auto showAll = [](bool) {
        for (RaceDebugChecker* checker : Engine::Scenes::FindAll<RaceDebugChecker>())
            checker->ShowIfDebug();
    };
    DebugSettingsHandler::RegisterPreference({.Id = _key,
                                              .Category = DebugSettingCategory::Race,
                                              .Label = _label,
                                              .OnToggleChanged = showAll});
    ShowIfDebug();
}

void RaceDebugChecker::ShowIfDebug() {
    // Any number other than 1 hides them.
    const bool isShown = Engine::Preferences::Shared().Integer(_key) == 1;
    for (const Engine::Ref<Engine::Object>& object : _debugObjects)
        object->SetActive(isShown);
}

}  // namespace Orvane::Race
