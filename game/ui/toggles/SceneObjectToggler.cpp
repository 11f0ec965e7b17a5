/*
 * Stores the switch and activates or deactivates each listed object with it, passing over empty
 * references.
 */
#include "game/ui/toggles/SceneObjectToggler.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(SceneObjectToggler);

}  // namespace

void SceneObjectToggler::SetToggled(bool isActive) {
    _isToggled = isActive;
    for (const auto& object : _objectsToToggle)
        if (object) object->SetActive(isActive);
}

}  // namespace Orvane
