/*
 * Starts music through ISoundService, at once or, while a context of sounds is still loading, when
 * OnContextChanged is next raised; OnCreated has to come first, since it fetches the service that
 * the other methods use.
 */
#include "game/services/sound/components/MusicPlayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Sound {

REGISTER_COMPONENT(MusicPlayer);

void MusicPlayer::OnCreated() {
    _soundService = Service::ServiceLocator::Current().Get<ISoundService>();
    if (_playOnAwake) PlayMusicOnContextReady();
}

void MusicPlayer::PlayMusicOnContextReady() {
    if (!_soundService || _soundService->IsContextReady()) return PlayMusic();
    _soundService->OnContextChanged.Add(*this, &MusicPlayer::OnContextReady);
}

void MusicPlayer::OnContextReady() {
    // Taken off before playing, so that one wait starts the music once and later changes of
    // context don't start it again.
    _soundService->OnContextChanged.Remove(*this, &MusicPlayer::OnContextReady);
    PlayMusic();
}

void MusicPlayer::PlayMusic() {
    if (!_soundService || _musicSettings.MusicKey.empty())
        return Engine::Log::Warning("SoundService or MusicKey is not set.");
    _soundService->PlayMusic(_musicSettings, _fadeOutDuration, _crossFade);
}

}  // namespace Orvane::Sound
