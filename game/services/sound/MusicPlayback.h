#pragma once

#include "engine/audio/AudioSource.h"
#include "game/services/sound/SoundSettings.h"

namespace Orvane::Sound {

/// Plays one track at a time on two sources that take turns. The newest call owns the fades; older
/// ones leave everything as it is.
class MusicPlayback : public Engine::Counted {
public:
    MusicPlayback(Engine::AudioSource& current, Engine::AudioSource& secondary)
        : _current(&current), _secondary(&secondary) {}

    Engine::Task<> Play(Engine::Share<Engine::AudioClip> clip, float volume, float fadeDuration,
                        bool crossFade);
    Engine::Task<> Stop(float fadeDuration);
    void Pause(bool isPaused);

private:
    using Source = Engine::Ref<Engine::AudioSource>;

    Engine::CancellationToken TakeOver();
    Engine::Task<> FadeOut(float duration, Engine::CancellationToken token);
    /// In real time. What has faded out stops.
    static Engine::Task<> Fade(Source source, float startVolume, float endVolume, float duration,
                               Engine::CancellationToken token);

    Source _current;
    Source _secondary;
    Engine::CancellationSource _fades;
};

}  // namespace Orvane::Sound
