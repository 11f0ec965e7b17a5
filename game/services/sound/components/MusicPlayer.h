/*
 * Holds the settings for one piece of music and has the sound service play it, when a caller asks
 * or, with _playOnAwake, on creation.
 */
#pragma once

#include "game/services/sound/ISoundService.h"

namespace Orvane::Sound {

class MusicPlayer : public Engine::Component {
public:
    void PlayMusic();
    /// As soon as no context of sounds is being loaded.
    void PlayMusicOnContextReady();
    void OnCreated() override;

private:
    void OnContextReady();

    bool _playOnAwake = false;
    float _fadeOutDuration = 3;  // seconds
    bool _crossFade = false;
    Orvane::Utils::Sound::MusicSettings _musicSettings;
    // Null until OnCreated has looked it up; until then PlayMusic only warns.
    Engine::Share<ISoundService> _soundService;

    BOOST_DESCRIBE_CLASS(MusicPlayer, (Component), (PlayMusic, PlayMusicOnContextReady), (),
                         (_playOnAwake, _fadeOutDuration, _crossFade, _musicSettings))
};

}  // namespace Orvane::Sound
