/*
 * Plays an effect, either flat or at the object's position, with the settings that TryPickSettings
 * fills in, and remembers the holder so that StopSound can end it.
 */
#include "game/services/sound/components/EffectPlayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Sound {

void EffectPlayer::OnCreated() {
    if (_playOnAwake) Play(_is3D);
}

void EffectPlayer::Play2DSound() {
    Play(false);
}

void EffectPlayer::Play3DSound() {
    Play(true);
}

void EffectPlayer::Play(bool isPlaced) {
    const auto service = Service::ServiceLocator::Current().Get<ISoundService>();
    if (!service) return Engine::Log::Warning("SoundService is not set.");
    Orvane::Utils::Sound::SoundSettings settings;
    if (!TryPickSettings(settings)) return;
    _soundHolder = isPlaced ? service->Play3DSoundAt(GetObject().Position(), settings)
                            : service->Play2DSound(settings);
    if (_soundHolder) _playNumber = _soundHolder->PlayNumber();
}

void EffectPlayer::StopSound() {
    // Holders are reused: if this sound was number 3 and the holder now plays number 4, the
    // numbers differ and the later sound goes on.
    if (_soundHolder && _soundHolder->PlayNumber() == _playNumber) _soundHolder->Release();
}

}  // namespace Orvane::Sound
