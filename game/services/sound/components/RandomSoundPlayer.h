/*
 * Supplies EffectPlayer with settings picked from a list, and remembers the last pick so that a
 * repeat can be stepped over.
 */
#pragma once

#include "game/services/sound/components/EffectPlayer.h"

namespace Orvane::Sound {

/// Plays another one of its sounds each time.
class RandomSoundPlayer : public EffectPlayer {
protected:
    bool TryPickSettings(Orvane::Utils::Sound::SoundSettings& settings) override;

private:
    bool _avoidImmediateRepeat = true;
    std::vector<Orvane::Utils::Sound::SoundSettings> _soundSettingsList;
    // Matches no index, so the first pick is never shifted.
    int _lastIndex = -1;

    BOOST_DESCRIBE_CLASS(RandomSoundPlayer, (EffectPlayer), (), (),
                         (_avoidImmediateRepeat, _soundSettingsList))
};

}  // namespace Orvane::Sound
