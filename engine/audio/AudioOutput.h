#pragma once

#include <cstdint>
#include <span>

#include "engine/audio/AudioClip.h"
#include "engine/base/Vector3.h"

namespace Engine {

/// A sound as it reaches the ear at this moment, volumes, distance and movement included.
struct HeardSound {
    std::uint64_t Id = 0;  // stays the same while it goes on
    const AudioClip* Clip = nullptr;
    double Offset = 0;  // seconds into the clip
    bool Loops = false;
    float Gain = 1;
    float Pitch = 1;        // above 0
    bool IsPlaced = false;  // else it comes from everywhere, in stereo if it is
    Vector3 Direction;      // from the ear: x right, y up, z ahead; any length
    float Spread = 0;       // degrees over which it seems to come, 360 is all around
};

/// Makes what is heard audible.
class IAudioOutput : public Counted {
public:
    /// Takes a clip's samples ahead of its first play, which would otherwise decode them in that
    /// frame.
    virtual void Load(const AudioClip& clip, const AudioSamples& samples) = 0;

    /// Once a frame, all that is heard now. What is new begins at its offset; what is missing
    /// stops, unless it is about to end by itself.
    virtual void Hear(std::span<const HeardSound> sounds) = 0;
};

}  // namespace Engine
