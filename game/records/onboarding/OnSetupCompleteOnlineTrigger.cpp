/*
 * Passes the scene loader's setup signal on to the calls of a scene file, unless the game is
 * offline.
 */
#include "game/records/onboarding/OnSetupCompleteOnlineTrigger.h"

#include "engine/scene/Register.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::Utils::Events {

REGISTER_COMPONENT(OnSetupCompleteOnlineTrigger);

void OnSetupCompleteOnlineTrigger::OnCreated() {
    const auto service =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    if (!service) return;
    service->OnSetupComplete.Add(*this, [this] {
        // Asked at each signal rather than once at creation, so completing the tutorial later
        // opens the way.
        if (!OnboardingUtils::UsingOffline()) OnSetupComplete.Raise();
    });
}

}  // namespace Orvane::Utils::Events
