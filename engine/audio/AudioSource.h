#pragma once

#include <vector>

#include "engine/audio/AudioMixer.h"
#include "engine/audio/AudioStage.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Plays a clip, and single sounds over it. What is set here counts at once, also for what plays.
/// All goes on in real time, whatever the game's; it ends when the object is switched off.
class AudioSource : public Component {
public:
    Share<AudioClip> Clip;
    Share<AudioMixerGroup> Output;
    float Volume = 1;  // 0 to 1
    float Pitch = 1;   // 2 is an octave higher and twice as fast; 0 holds the sound still
    bool Loops = false;
    bool PlaysWhenEnabled = false;

    float SpatialBlend = 0;  // 0 is heard alike everywhere, 1 comes from the object's place
    float DopplerLevel = 0;
    float Spread = 0;              // degrees over which a placed sound seems to come
    float FullVolumeDistance = 1;  // metres; at twice as many it has half the volume, and so on

    /// From the start.
    void Play();
    void Stop();
    void Pause();
    void Resume();
    /// True from Play until the end. Single sounds don't count.
    bool IsPlaying() const;
    /// A single sound, at this source's place and through its volumes. A sound without a source is
    /// played on the stage itself.
    void PlayOnce(Share<AudioClip> clip, float volume = 1);

    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct SingleSound {
        Share<Voice> Sound;
        float Volume;
    };

    VoiceSettings Settings() const;
    void Place();

    Share<Voice> _voice;
    std::vector<SingleSound> _singleSounds;

    BOOST_DESCRIBE_CLASS(AudioSource, (Component),
                         (Clip, Output, Volume, Pitch, Loops, PlaysWhenEnabled, SpatialBlend,
                          DopplerLevel, Spread, FullVolumeDistance, Play, Stop, Pause, Resume),
                         (), ())
};

}  // namespace Engine
