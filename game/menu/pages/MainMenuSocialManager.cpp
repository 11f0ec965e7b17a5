/*
 * Updates the gauge of wins with buddies at load, and starts following friends when onboarding is
 * completed during the page's life.
 */
#include "game/menu/pages/MainMenuSocialManager.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/social/lists/SocialListDisplayer.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuSocialManager);

Engine::Task<> MainMenuSocialManager::LoadPage() {
    // Until then nobody had friends.
    EventBus<OnboardingCompletedEvent>::Register(*this, [this] {
        for (auto* const list : GetObject().GetAllBelow<Friends::SocialListDisplayer>(true))
            list->Follow();
        _progressionDisplayer->FollowFriends();
    });
    // The gauge's task is handed on, so the page's loading lasts until it ends.
    return _progressionDisplayer->UpdateGauge();
}

}  // namespace Orvane
