#pragma once

#include <vector>

#include "engine/audio/AudioOutput.h"
#include "engine/audio/Voice.h"
#include "engine/base/Quaternion.h"
#include "engine/base/Signal.h"

namespace Engine {

/// Everything that sounds, and the ear that hears it. Time comes from outside: real time for the
/// sounds, which go on while the game stands still, and game time for how fast things move.
class AudioStage {
public:
    /// Without an output all goes on the same, unheard.
    explicit AudioStage(Share<IAudioOutput> output = nullptr);
    /// The one that the running game is heard through.
    static AudioStage& Main();

    /// The sound goes on by itself; hold the voice to change or stop it.
    Share<Voice> Play(Share<const AudioClip> clip, const VoiceSettings& settings = {});
    void MoveEar(Vector3 position, Quaternion rotation);
    /// The moment to put sounds and ear in their places, when all else in the frame stands.
    Signal<> Placing;

    std::size_t CountVoices() const { return _voices.size(); }
    bool HasOutput() const { return bool(_output); }
    /// What sounds goes on there.
    void MoveTo(Share<IAudioOutput> output) { _output = std::move(output); }
    void Load(const AudioClip& clip, const AudioSamples& samples);

    /// At the start of a frame: sounds move on, and some end.
    void Advance(double seconds);
    /// At the end of a frame, when everything is in its place: what is heard goes to the output.
    void Present(float gameSeconds);
    /// In its place while the game stands still: nothing is heard until it goes on.
    void Hush();

private:
    HeardSound Hear(const Voice& voice) const;
    float MovementPitch(const Voice& voice) const;

    Share<IAudioOutput> _output;
    std::vector<Share<Voice>> _voices;
    std::vector<HeardSound> _heard;  // kept for its memory
    Vector3 _earPosition;
    Quaternion _earRotation;
    HeardMotion _earMotion;
};

}  // namespace Engine
