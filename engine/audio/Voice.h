#pragma once

#include <cstdint>

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioMixer.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// Where something is and how fast it moves, for the changed pitch of what passes by.
class HeardMotion {
public:
    /// Once a frame. A jump, as of a cut to another camera, is no movement.
    void Follow(Vector3 position, float gameSeconds);
    Vector3 Velocity() const { return _velocity; }

private:
    Vector3 _position;
    Vector3 _velocity;  // metres a second of game time
    bool _isKnown = false;
};

/// How a sound is to be heard. All of it may change while it plays.
struct VoiceSettings {
    Share<AudioMixerGroup> Output;  // none: at full volume
    float Volume = 1;               // 0 to 1
    bool Loops = false;
    float Pitch = 1;               // 2 is an octave higher and twice as fast; 0 holds it still
    float SpatialBlend = 0;        // 0 is heard alike everywhere, 1 comes from its place
    float DopplerLevel = 0;        // 1 is as in nature
    float Spread = 0;              // degrees, of a placed sound
    float FullVolumeDistance = 1;  // metres; at twice as many it has half the volume, and so on
    Vector3 Position;
};

/// A clip being played. Its clock runs whether or not it can be heard.
class Voice : public Counted {
public:
    Voice(Share<const AudioClip> clip, const VoiceSettings& settings);

    const AudioClip& Clip() const { return *_clip; }
    double Offset() const { return _offset; }  // seconds into the clip
    std::uint64_t Id() const { return _id; }

    /// It goes on: neither paused, stopped nor at its end.
    bool IsPlaying() const { return !_isPaused && !_hasEnded; }
    bool HasEnded() const { return _hasEnded; }
    void SetPaused(bool isPaused) { _isPaused = isPaused; }
    /// For good.
    void Stop() { _hasEnded = true; }

    void Advance(double seconds, float rate);

    VoiceSettings Settings;
    HeardMotion Motion;

private:
    Share<const AudioClip> _clip;
    double _offset = 0;
    std::uint64_t _id;
    bool _isPaused = false;
    bool _hasEnded = false;
};

}  // namespace Engine
