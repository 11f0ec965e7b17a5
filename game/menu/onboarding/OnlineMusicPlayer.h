#pragma once

#include "game/services/sound/components/MusicPlayer.h"

namespace Orvane {

/// The menu's own music begins with the first menu online. Until then the tutorial has another one.
class OnlineMusicPlayer final : public Engine::Component {
public:
    void OnStarted() override;

private:
    Engine::Ref<Sound::MusicPlayer> _musicPlayer;
    Engine::Ref<Sound::MusicPlayer> _tutorialMusicPlayer;

    BOOST_DESCRIBE_CLASS(OnlineMusicPlayer, (Component), (), (),
                         (_musicPlayer, _tutorialMusicPlayer))
};

}  // namespace Orvane
