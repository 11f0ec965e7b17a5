/*
 * Keeps one main voice and a list of single sounds on the stage, and renews their settings from
 * the public fields in every frame. Play and PlayOnce start voices only with a clip and while the
 * component is working. The stage then calls Place through its Placing signal, which drops what
 * has ended and passes on volume, pitch and position. Stop and Pause reach the main voice and the
 * single sounds alike.
 */
#include "engine/audio/AudioSource.h"

#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Engine {

REGISTER_COMPONENT(AudioSource);

void AudioSource::Play() {
    // The old voice would go on by itself on the stage if it were only let go.
    if (_voice) _voice->Stop();
    _voice = nullptr;
    if (Clip && IsWorking()) _voice = AudioStage::Main().Play(Clip, Settings());
}

void AudioSource::Stop() {
    if (_voice) _voice->Stop();
    for (const SingleSound& single : _singleSounds)
        single.Sound->Stop();
    _voice = nullptr;
    _singleSounds.clear();
}

void AudioSource::Pause() {
    if (_voice) _voice->SetPaused(true);
    for (const SingleSound& single : _singleSounds)
        single.Sound->SetPaused(true);
}

void AudioSource::Resume() {
    if (_voice) _voice->SetPaused(false);
    for (const SingleSound& single : _singleSounds)
        single.Sound->SetPaused(false);
}

bool AudioSource::IsPlaying() const {
    // After Clip was exchanged this is false at once, even before Place has stopped the old voice.
    return _voice && _voice->IsPlaying() && &_voice->Clip() == Clip.Get();
}

void AudioSource::PlayOnce(Share<AudioClip> clip, float volume) {
    if (!clip || !IsWorking()) return;
    VoiceSettings settings = Settings();
    settings.Volume *= volume;
    settings.Loops = false;
    _singleSounds.push_back({AudioStage::Main().Play(std::move(clip), settings), volume});
}

void AudioSource::OnCreated() {
    // Added once, not at each enabling; while nothing plays, Place returns early.
    AudioStage::Main().Placing.Add(*this, &AudioSource::Place);
}

void AudioSource::OnEnabled() {
    if (PlaysWhenEnabled) Play();
}

void AudioSource::OnDisabled() {
    Stop();
}

VoiceSettings AudioSource::Settings() const {
    return {
        .Output = Output,
        .Volume = Volume,
        .Loops = Loops,
        .Pitch = Pitch,
        .SpatialBlend = SpatialBlend,
        .DopplerLevel = DopplerLevel,
        .Spread = Spread,
        .FullVolumeDistance = FullVolumeDistance,
        .Position = GetObject().Position(),
    };
}

void AudioSource::Place() {
    // Another clip takes the place of the one that plays, and waits for Play.
    if (_voice && &_voice->Clip() != Clip.Get()) _voice->Stop();
    if (_voice && _voice->HasEnded()) _voice = nullptr;
    std::erase_if(_singleSounds,
                  [](const SingleSound& single) { return single.Sound->HasEnded(); });
    if (!_voice && _singleSounds.empty()) return;

    VoiceSettings settings = Settings();
    if (_voice) _voice->Settings = settings;
    // Single sounds share all settings but these two: they don't loop, and each keeps its own
    // volume. A source at 0.5 plays a single sound of 0.8 at 0.4.
    settings.Loops = false;
    for (const SingleSound& single : _singleSounds) {
        settings.Volume = Volume * single.Volume;
        single.Sound->Settings = settings;
    }
}

}  // namespace Engine
