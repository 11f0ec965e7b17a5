/*
 * Draws a random entry of the list for EffectPlayer, and refuses with a warning when the list is
 * empty or the drawn entry has no key.
 */
#include "game/services/sound/components/RandomSoundPlayer.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/Register.h"

namespace Orvane::Sound {

REGISTER_COMPONENT(RandomSoundPlayer);

bool RandomSoundPlayer::TryPickSettings(Orvane::Utils::Sound::SoundSettings& settings) {
    const int count = static_cast<int>(_soundSettingsList.size());
    if (count == 0) {
        Engine::Log::Warning("RandomSoundPlayer has no sounds in its list.");
        return false;
    }
    int index = Engine::Random::Shared().Integer(0, count);
    // With 3 sounds and index 2 played last, drawing 2 again gives (2 + 1) % 3 = 0. A single sound
    // has to repeat.
    if (_avoidImmediateRepeat && count > 1 && index == _lastIndex) index = (index + 1) % count;
    settings = _soundSettingsList[index];
    if (settings.SoundKey.empty()) {
        Engine::Log::Warning(fmt::format("SoundKey at index {} is not set.", index));
        return false;
    }
    _lastIndex = index;
    return true;
}

}  // namespace Orvane::Sound
