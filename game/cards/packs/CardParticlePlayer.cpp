/*
 * Starts several particle systems together, and can destroy their object when the longest has had
 * its time.
 */
#include "game/cards/packs/CardParticlePlayer.h"

#include <algorithm>

#include "engine/base/Waits.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(CardParticlePlayer);

void CardParticlePlayer::PlayParticleEffect() {
    for (const auto& system : _particleSystem)
        system->Play();
}

Engine::Task<> CardParticlePlayer::PlayOnce() {
    PlayParticleEffect();
    co_await Engine::GameDelay(Duration());
    // The object may have gone during the wait.
    if (IsAlive()) GetObject().Destroy();
}

// Systems of 0.5 and 1.2 seconds give 1.2; none give 0.
float CardParticlePlayer::Duration() const {
    float longest = 0;
    for (const auto& system : _particleSystem)
        longest = std::max(longest, system->Duration);
    return longest;
}

}  // namespace Orvane
