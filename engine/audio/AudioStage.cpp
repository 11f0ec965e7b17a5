/*
 * Keeps the list of playing voices, moves them on in time and works out how each one reaches the
 * ear. Advance moves the offsets and drops ended voices; Present lets the Placing handlers set
 * positions, measures movement and hands the audible sounds to the output. Voices advance whether
 * or not they are heard, so one that was too quiet comes back at the right point. Advance uses the
 * movement measured by the Present before it.
 */
#include "engine/audio/AudioStage.h"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr std::size_t MostHeard = 96;  // at once; the quietest stay unheard
constexpr float Inaudible = 0.0003f;   // -70 dB
constexpr float SoundSpeed = 343;      // metres a second

}  // namespace

AudioStage::AudioStage(Share<IAudioOutput> output) : _output(std::move(output)) {}

AudioStage& AudioStage::Main() {
    // Never deleted, so it can still be used while other statics are destroyed at exit.
    static auto& stage = *new AudioStage();
    return stage;
}

Share<Voice> AudioStage::Play(Share<const AudioClip> clip, const VoiceSettings& settings) {
    _voices.push_back(MakeShare<Voice>(std::move(clip), settings));
    return _voices.back();
}

void AudioStage::Load(const AudioClip& clip, const AudioSamples& samples) {
    if (_output) _output->Load(clip, samples);
}

void AudioStage::MoveEar(Vector3 position, Quaternion rotation) {
    _earPosition = position;
    _earRotation = rotation;
}

void AudioStage::Advance(double seconds) {
    for (const Share<Voice>& voice : _voices)
        voice->Advance(seconds, voice->Settings.Pitch * MovementPitch(*voice));
    std::erase_if(_voices, [](const Share<Voice>& voice) { return voice->HasEnded(); });
}

void AudioStage::Present(float gameSeconds) {
    // Comes first: the handlers move the ear and the voices, and all below reads those places.
    Placing.Raise();
    _earMotion.Follow(_earPosition, gameSeconds);
    for (const Share<Voice>& voice : _voices)
        voice->Motion.Follow(voice->Settings.Position, gameSeconds);
    if (!_output) return;

    _heard.clear();
    for (const Share<Voice>& voice : _voices) {
        if (!voice->IsPlaying()) continue;
        const HeardSound sound = Hear(*voice);
        if (sound.Gain > Inaudible && sound.Pitch > 0) _heard.push_back(sound);
    }
    if (_heard.size() > MostHeard) {
        const auto end = _heard.begin() + MostHeard;
        // Puts the 96 loudest in front, in no order among themselves, which is cheaper than
        // sorting. Of 100 sounds, the 4 quietest are then cut.
        std::ranges::nth_element(_heard, end, std::greater(), &HeardSound::Gain);
        _heard.erase(end, _heard.end());
    }
    _output->Hear(_heard);
}

void AudioStage::Hush() {
    // An empty list makes the output end its sounds, while the voices here keep their offsets.
    if (_output) _output->Hear({});
}

HeardSound AudioStage::Hear(const Voice& voice) const {
    const VoiceSettings& settings = voice.Settings;
    const Vector3 toSound = settings.Position - _earPosition;
    const float near = std::max(settings.FullVolumeDistance, 0.01f);
    // Full up to the near distance, then falling in inverse proportion: with 10 metres, a sound 40
    // metres away has a gain of 0.25. The lower bound on near keeps the division from being 0 by
    // 0.
    const float distanceGain = near / std::max(near, toSound.Length());
    const float blend = std::clamp(settings.SpatialBlend, 0.0f, 1.0f);
    const float groupGain = settings.Output ? settings.Output->Gain() : 1;
    return {
        .Id = voice.Id(),
        .Clip = &voice.Clip(),
        .Offset = voice.Offset(),
        .Loops = settings.Loops,
        .Gain = std::clamp(settings.Volume, 0.0f, 1.0f) * groupGain *
                std::lerp(1.0f, distanceGain, blend),
        .Pitch = settings.Pitch * MovementPitch(voice),
        .IsPlaced = blend > 0,
        .Direction = _earRotation.Inverse() * toSound,
        .Spread = std::lerp(360.0f, settings.Spread, blend),
    };
}

float AudioStage::MovementPitch(const Voice& voice) const {
    const float level = voice.Settings.DopplerLevel * voice.Settings.SpatialBlend;
    if (level <= 0) return 1;
    // The Doppler effect: movement along the line between sound and ear changes the pitch. A sound
    // that nears a resting ear at 34.3 metres a second gets 343 / 308.7, about 1.11. The limit of
    // half the speed of sound keeps the divisor above 0 and the result between 1/3 and 3.
    const Vector3 toEar = (_earPosition - voice.Settings.Position).Normalized();
    const float earAway = Dot(_earMotion.Velocity(), toEar) * level;
    const float soundNearer = Dot(voice.Motion.Velocity(), toEar) * level;
    constexpr float Limit = SoundSpeed / 2;
    return (SoundSpeed - std::clamp(earAway, -Limit, Limit)) /
           (SoundSpeed - std::clamp(soundNearer, -Limit, Limit));
}

}  // namespace Engine
