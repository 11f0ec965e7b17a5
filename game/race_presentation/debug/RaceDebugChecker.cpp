#include "game/race_presentation/debug/RaceDebugChecker.h"

#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceDebugChecker);

void RaceDebugChecker::OnCreated() {
    DebugSettingsHandler::RegisterSetting(DebugSettingToggleData{
        .Id = _key,
        .Category = DebugSettingCategory::Race,
        .Label = _label,
        .OnToggleChanged = [key = _key](bool isOn) {
            Engine::Preferences::Shared().Set(key, isOn ? 1 : 0);
            for (RaceDebugChecker* checker : Engine::Scenes::FindAll<RaceDebugChecker>())
                checker->ShowIfDebug();
        }});
    ShowIfDebug();
}

void RaceDebugChecker::ShowIfDebug() {
    const bool isShown = Engine::Preferences::Shared().Integer(_key) == 1;
    for (const Engine::Ref<Engine::Object>& object : _debugObjects)
        object->SetActive(isShown);
}

}  // namespace Orvane::Race
