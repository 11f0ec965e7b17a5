/*
 * An effect player with a single fixed sound: playing and stopping are inherited, and only the
 * choice of settings is supplied here.
 */
#pragma once

#include "game/services/sound/components/EffectPlayer.h"

namespace Orvane::Sound {

class SoundPlayer : public EffectPlayer {
protected:
    bool TryPickSettings(Orvane::Utils::Sound::SoundSettings& settings) override;

private:
    Orvane::Utils::Sound::SoundSettings _soundSettings;

    BOOST_DESCRIBE_CLASS(SoundPlayer, (EffectPlayer), (), (), (_soundSettings))
};

}  // namespace Orvane::Sound
