/*
 * Turns objects on or off by a stored preference, once at creation and again whenever an event
 * names the same system. The event carries no state, so whoever raises it has to store the
 * preference first.
 */
#include "game/core/debug_menu/DebugEnabler.h"

#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/ui/Control.h"
#include "game/core/events/EventBus.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(DebugEnabler);

}  // namespace

void DebugEnabler::OnCreated() {
    EventBus<OnDebugSystemToggle>::Register(*this, &DebugEnabler::OnDebugSystemEnabled);
    Apply();
}

void DebugEnabler::OnDebugSystemEnabled(const OnDebugSystemToggle& event) {
    if (event.DebugSystem == _system) Apply();
}

void DebugEnabler::Apply() {
    // FRIENDS, for example, is read from "DEBUG_FRIENDS"; any number but 1 means off.
    const std::string preference = "DEBUG_" + std::string(Engine::EnumName(_system));
    const bool isEnabled = Engine::Preferences::Shared().Integer(preference) == 1;
    if (auto* control = GetObject().Get<Engine::Control>()) control->SetInteractable(isEnabled);
    for (const Engine::Ref<Engine::Object>& object : _objectsToEnable)
        if (object) object->SetActive(isEnabled);
}

}  // namespace Orvane
