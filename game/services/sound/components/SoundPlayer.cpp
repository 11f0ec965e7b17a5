/*
 * Hands EffectPlayer a copy of the one configured sound; the copy is made before the key is
 * checked, so settings is overwritten even when the answer is false.
 */
#include "game/services/sound/components/SoundPlayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane::Sound {

REGISTER_COMPONENT(SoundPlayer);

bool SoundPlayer::TryPickSettings(Orvane::Utils::Sound::SoundSettings& settings) {
    settings = _soundSettings;
    if (!settings.SoundKey.empty()) return true;
    Engine::Log::Warning("SoundService or SoundKey is not set.");
    return false;
}

}  // namespace Orvane::Sound
