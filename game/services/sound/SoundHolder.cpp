#include "game/services/sound/SoundHolder.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Orvane::Sound {

using Engine::Share;

REGISTER_COMPONENT(SoundHolder);

void SoundHolder::OnCreated() {
    // Also while its object is switched off, which ends the sound.
    Engine::AudioStage::Main().Placing.Add(*this, &SoundHolder::ReleaseWhenOver);
}

void SoundHolder::Initialize() {
    _audioSource = &GetObject().GetOrAdd<Engine::AudioSource>();
}

void SoundHolder::ConfigureTo2D(Share<Engine::AudioMixerGroup> mixerGroup) {
    Configure(std::move(mixerGroup), 0);
}

void SoundHolder::ConfigureTo3D(Share<Engine::AudioMixerGroup> mixerGroup) {
    Configure(std::move(mixerGroup), 1);
}

void SoundHolder::Configure(Share<Engine::AudioMixerGroup> mixerGroup, float placed) {
    _audioSource->SpatialBlend = placed;
    _audioSource->DopplerLevel = placed;
    _audioSource->Spread = placed;
    _audioSource->FullVolumeDistance = 3;  // m, as far as a stage of the menu reaches
    _audioSource->Output = std::move(mixerGroup);
}

void SoundHolder::Play(Share<Engine::AudioClip> clip, const SoundSettings& settings) {
    ++_playNumber;
    _isReleased = false;
    _isPaused = false;
    _audioSource->Clip = clip;
    _audioSource->Volume = settings.Volume;
    _audioSource->Pitch = settings.Pitch();
    _audioSource->Loops = settings.IsLooping;
    _audioSource->Play();
}

void SoundHolder::Pause(bool isPaused) {
    if (!_audioSource->Clip)
        return Engine::Log::Warning("AudioSource clip is not set, cannot pause or resume.");
    _isPaused = isPaused;
    isPaused ? _audioSource->Pause() : _audioSource->Resume();
}

// Its voice tells, for sounds go on in real time, whatever the game's.
void SoundHolder::ReleaseWhenOver() {
    if (!_isReleased && !_isPaused && !_audioSource->IsPlaying()) Release();
}

void SoundHolder::Release() {
    if (_audioSource) _audioSource->Stop();
    if (!std::exchange(_isReleased, true)) Released.Raise(*this);
}

void SoundHolder::OnDestroyed() {
    // A holder may go with the object that it was attached to; it then leaves the list of those
    // that play, but nobody takes it back.
    Release();
}

}  // namespace Orvane::Sound
