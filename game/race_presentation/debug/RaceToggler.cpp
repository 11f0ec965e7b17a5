/*
 * Freezes the race by setting the scale of the engine's time to 0, and lets it go on by setting it
 * to 1. The debug switch finds the toggler when it is flipped, so it does nothing where there is
 * none.
 */
#include "game/race_presentation/debug/RaceToggler.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"
#include "game/core/debug_menu/DebugSettingsHandler.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceToggler);

void RaceToggler::OnCreated() {
    DebugSettingsHandler::RegisterSetting(
        DebugSettingToggleData{.Id = "RACE_FROZEN",
                               .Category = DebugSettingCategory::Race,
                               .Label = "Freeze the race",
                               .OnToggleChanged = [](bool isOn) {
                                   if (auto* const race = Engine::Scenes::FindFirst<RaceToggler>())
                                       race->ToggleRace(!isOn);
                               }});
}

void RaceToggler::ToggleRace(bool isRunning) {
    // Touches the time only on a change, so destroying a toggler that froze nothing leaves a scale
    // set elsewhere as it is.
    if (_isFrozen == !isRunning) return;
    _isFrozen = !isRunning;
    Engine::Time::SetScale(isRunning ? 1 : 0);
}

}  // namespace Orvane::Race
