/*
 * A component that stops the music with a set fade, when StopMusic is called or, with
 * _stopOnAwake, as soon as it is created.
 */
#pragma once

#include "game/services/sound/ISoundService.h"

namespace Orvane::Sound {

class MusicStopper : public Engine::Component {
public:
    void StopMusic();
    void OnCreated() override;

private:
    bool _stopOnAwake = false;
    float _fadeOutDuration = 3;  // seconds

    BOOST_DESCRIBE_CLASS(MusicStopper, (Component), (StopMusic), (),
                         (_stopOnAwake, _fadeOutDuration))
};

}  // namespace Orvane::Sound
