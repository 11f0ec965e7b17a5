#pragma once

#include <AL/al.h>
#include <AL/alc.h>

#include <future>
#include <unordered_map>

#include "engine/audio/AudioOutput.h"
#include "engine/base/Ref.h"

namespace Engine {

/// Plays through the sound card, or into memory to measure what would be heard.
class OpenAlOutput : public IAudioOutput {
public:
    /// Gives none when there is no sound card. The answer may be long in coming, or never come.
    static std::future<Share<OpenAlOutput>> OpenSoundCard();
    static Share<OpenAlOutput> OpenRecorder(int rate);

    OpenAlOutput(ALCdevice* device, ALCcontext* context);
    ~OpenAlOutput() override;

    void Load(const AudioClip& clip, const AudioSamples& samples) override;
    void Hear(std::span<const HeardSound> sounds) override;
    /// The card was pulled out, or the desktop's sound server ended: only another output is heard.
    bool IsLost() const;
    /// Of a recorder: the next samples, left and right in turns, from -1 to 1.
    void Record(std::span<float> samples);

private:
    // A clip in the card's memory. Only one channel can be placed, and only two are heard flat at
    // their full volume.
    struct Buffers {
        Ref<const AudioClip> Clip;
        ALuint Flat = 0;
        ALuint Placed = 0;
    };
    struct Playing {
        ALuint Source = 0;
        Share<const AudioClip> Clip;  // its buffer can't go while the source has it
        int UnheardFrames = 0;
    };

    ALuint BufferOf(const AudioClip& clip, bool isPlaced);
    ALuint Start(const HeardSound& sound);
    static void Place(ALuint source, const HeardSound& sound);
    static bool IsOver(const Playing& playing);
    void FreeForgottenClips();

    ALCdevice* _device;
    ALCcontext* _context;
    std::unordered_map<std::uint64_t, Buffers> _buffers;  // by the clip's identity number
    std::unordered_map<std::uint64_t, Playing> _playing;  // by the sound's
};

}  // namespace Engine
