/*
 * Chooses the music at the start: the menu's own outside offline mode, otherwise the tutorial's,
 * which leaves the menu's to start when the completion of the onboarding is announced.
 */
#include "game/menu/onboarding/OnlineMusicPlayer.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane {

REGISTER_COMPONENT(OnlineMusicPlayer);

void OnlineMusicPlayer::OnStarted() {
    if (!OnboardingUtils::UsingOffline()) return _musicPlayer->PlayMusicOnContextReady();
    _tutorialMusicPlayer->PlayMusicOnContextReady();
    EventBus<OnboardingCompletedEvent>::Register(*this, [this] { _musicPlayer->PlayMusic(); });
}

}  // namespace Orvane
