#pragma once

#include "game/services/sound/ISoundService.h"

namespace Orvane::Sound {

/// What the players of sound effects have in common: they start a sound, flat or from where they
/// stand, and can stop it.
class EffectPlayer : public Engine::Component {
public:
    void Play2DSound();
    void Play3DSound();
    /// Only the sound that was started here: its holder may play another one by now.
    void StopSound();
    void OnCreated() override;

protected:
    /// False, with a warning, when there is nothing to play.
    virtual bool TryPickSettings(Orvane::Utils::Sound::SoundSettings& settings) = 0;

private:
    void Play(bool isPlaced);

    bool _playOnAwake = false;
    bool _is3D = false;

    Engine::Ref<SoundHolder> _soundHolder;
    int _playNumber = 0;

    BOOST_DESCRIBE_CLASS(EffectPlayer, (Component), (Play2DSound, Play3DSound, StopSound), (),
                         (_playOnAwake, _is3D))
};

}  // namespace Orvane::Sound
