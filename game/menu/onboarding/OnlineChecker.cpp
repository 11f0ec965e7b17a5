/*
 * Switches the listed objects once, at creation: on if the game is not in offline mode, off
 * otherwise.
 */
#include "game/menu/onboarding/OnlineChecker.h"

#include "engine/scene/Register.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(OnlineChecker);

void OnlineChecker::OnCreated() {
    for (const Engine::Ref<Engine::Object>& object : _objectsToToggle)
        object->SetActive(!OnboardingUtils::UsingOffline());
}

}  // namespace Orvane
