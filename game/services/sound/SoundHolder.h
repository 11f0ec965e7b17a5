#pragma once

#include "engine/audio/AudioSource.h"
#include "game/services/sound/SoundSettings.h"

namespace Orvane::Sound {

/// Plays one sound effect at a time and then goes back to the sound service, which lends it out.
/// Whoever keeps one may stop only what he started: compare PlayNumber.
class SoundHolder : public Engine::Component {
public:
    using SoundSettings = Orvane::Utils::Sound::SoundSettings;

    Engine::AudioSource& AudioSource() const { return *_audioSource; }
    /// Another one for each sound that it plays.
    int PlayNumber() const { return _playNumber; }
    bool IsReleased() const { return _isReleased; }

    void OnCreated() override;
    void Initialize();
    void ConfigureTo2D(Engine::Share<Engine::AudioMixerGroup> mixerGroup);
    /// The sound comes from the holder's place.
    void ConfigureTo3D(Engine::Share<Engine::AudioMixerGroup> mixerGroup);
    void Play(Engine::Share<Engine::AudioClip> clip, const SoundSettings& settings);
    void Pause(bool isPaused = true);
    /// Ends the sound. Does nothing when the holder is back already.
    void Release();
    void OnDestroyed() override;

    Engine::Signal<SoundHolder&> Released;

private:
    void ReleaseWhenOver();
    void Configure(Engine::Share<Engine::AudioMixerGroup> mixerGroup, float placed);

    Engine::Ref<Engine::AudioSource> _audioSource;
    int _playNumber = 0;
    bool _isPaused = false;
    bool _isReleased = true;

    BOOST_DESCRIBE_CLASS(SoundHolder, (Component), (Release), (), ())
};

}  // namespace Orvane::Sound
