/*
 * Plays the stage's heard sounds through OpenAL, on a sound card or into memory. Each sound has a
 * source, found by its id: Hear starts sources for new ids, updates known ones, and lets those
 * missing from the list fade or finish before deleting them. Each clip has up to two buffers, a
 * stereo one for sounds from everywhere and a mono one for placed sounds, made at need and freed
 * once the clip is gone. OpenAL calls go to the calling thread's context, so Hear and Load set it
 * first.
 */
#include "engine/audio/OpenAlOutput.h"

#define AL_ALEXT_PROTOTYPES
#include <AL/alext.h>
#include <dlfcn.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <numbers>
#include <utility>

#include "engine/audio/SoundServer.h"

namespace Engine {
namespace {

// A sound that is cut off fades for as long, or it would click.
constexpr int FadeFrames = 4;
// Our clock and the card's differ by a little: a sound this near to its end may finish.
constexpr float NearEnd = 0.15f;  // seconds

void SayNothing(const char*, int, const char*, int, const char*, ...) {}

// Without a card, the system's sound libraries would fill the console with their search for one.
void SilenceSoundLibraries() {
    // The last 0 leaves a level that the user has set in the environment.
    setenv("ALSOFT_LOGLEVEL", "0", 0);
    void* library = dlopen("libasound.so.2", RTLD_NOW);
    // Looked up while running, so a system without this library works too. It is never closed, as
    // the handler is set inside it.
    if (!library) return;
    const auto setHandler = reinterpret_cast<int (*)(decltype(&SayNothing))>(
        dlsym(library, "snd_lib_error_set_handler"));
    if (setHandler) setHandler(&SayNothing);
}

ALuint Upload(const AudioSamples& samples, int channels, int rate) {
    ALuint buffer = 0;
    alGenBuffers(1, &buffer);
    // The size is in bytes. Whatever isn't mono is taken as stereo.
    alBufferData(buffer, channels == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
                 ALsizei(samples.size() * sizeof(samples[0])), rate);
    return buffer;
}

AudioSamples ToStereo(const AudioSamples& mono) {
    AudioSamples stereo(2 * mono.size());
    for (std::size_t i = 0; i < stereo.size(); ++i)
        stereo[i] = mono[i / 2];
    return stereo;
}

AudioSamples ToMono(const AudioSamples& stereo) {
    AudioSamples mono(stereo.size() / 2);
    // The two are added as int, so loud samples don't overflow: 30000 and 30000 give 30000.
    for (std::size_t i = 0; i < mono.size(); ++i)
        mono[i] = std::int16_t((stereo[2 * i] + stereo[2 * i + 1]) / 2);
    return mono;
}

// How large a source must be at a distance of 1 to cover that many degrees.
float RadiusOf(float spread) {
    const float angle = std::clamp(spread, 0.0f, 355.0f) * std::numbers::pi_v<float> / 180;
    // Up to half a circle the ear is outside the source: 60 degrees give a radius of 0.5. Beyond,
    // it is inside, and the radius grows: 180 degrees give 1 in both formulas, 270 give 2. The
    // clamp at 355 keeps the divisor above 0.
    if (angle <= std::numbers::pi_v<float>) return std::sin(angle / 2);
    return std::numbers::pi_v<float> / (2 * std::numbers::pi_v<float> - angle);
}

Share<OpenAlOutput> OpenDefaultDevice() {
    ALCdevice* const device = alcOpenDevice(nullptr);
    if (!device) return nullptr;
    // Several fanfares at once are louder than a card can play, and would crackle.
    const ALCint attributes[] = {ALC_OUTPUT_LIMITER_SOFT, ALC_TRUE, 0};
    if (ALCcontext* const context = alcCreateContext(device, attributes))
        return MakeShare<OpenAlOutput>(device, context);
    alcCloseDevice(device);
    return nullptr;
}

}  // namespace

std::future<Share<OpenAlOutput>> OpenAlOutput::OpenSoundCard() {
    SilenceSoundLibraries();
    // A promise can't be copied, so the job and this function share it. The future holds null when
    // no card could be opened.
    const auto opened = std::make_shared<std::promise<Share<OpenAlOutput>>>();
    AskSoundServer([opened] { opened->set_value(OpenDefaultDevice()); });
    return opened->get_future();
}

Share<OpenAlOutput> OpenAlOutput::OpenRecorder(int rate) {
    // A loopback device plays nothing by itself; it renders only as much as Record asks for.
    ALCdevice* device = alcLoopbackOpenDeviceSOFT(nullptr);
    const ALCint format[] = {ALC_FORMAT_CHANNELS_SOFT,
                             ALC_STEREO_SOFT,
                             ALC_FORMAT_TYPE_SOFT,
                             ALC_FLOAT_SOFT,
                             ALC_FREQUENCY,
                             rate,
                             ALC_HRTF_SOFT,
                             ALC_FALSE,
                             0};
    return MakeShare<OpenAlOutput>(device, alcCreateContext(device, format));
}

OpenAlOutput::OpenAlOutput(ALCdevice* device, ALCcontext* context)
    : _device(device), _context(context) {
    alcSetThreadContext(_context);
    alDistanceModel(AL_NONE);      // gains come with the distance in them
    alcSetThreadContext(nullptr);  // another thread may have opened it
}

OpenAlOutput::~OpenAlOutput() {
    alcSetThreadContext(nullptr);
    // The job gets copies of the handles, since this object may be gone when it runs.
    AskSoundServer([device = _device, context = _context] {
        alcDestroyContext(context);
        alcCloseDevice(device);
    });
}

void OpenAlOutput::Hear(std::span<const HeardSound> sounds) {
    alcSetThreadContext(_context);
    // Holds the changes back until alProcessUpdatesSOFT, so that all sounds of a frame change
    // together.
    alDeferUpdatesSOFT();
    // Counts every sound as unheard first; those in the list are set back to 0 below.
    for (auto& [id, playing] : _playing)
        ++playing.UnheardFrames;
    for (const HeardSound& sound : sounds) {
        Playing& playing = _playing[sound.Id];
        // A new id has an entry without a source. The entry holds on to the clip, which IsOver
        // still needs after the voice has let it go.
        if (!playing.Source) playing = {Start(sound), Share(sound.Clip)};
        playing.UnheardFrames = 0;
        Place(playing.Source, sound);
    }
    std::erase_if(_playing, [](const auto& entry) {
        const Playing& playing = entry.second;
        // The order matters: IsOver turns the sound down, so it may be asked only about unheard
        // ones.
        if (playing.UnheardFrames == 0 || !IsOver(playing)) return false;
        alDeleteSources(1, &playing.Source);
        return true;
    });
    alProcessUpdatesSOFT();
    // After the sources are deleted, because OpenAL refuses to delete a buffer that a source still
    // uses.
    FreeForgottenClips();
}

bool OpenAlOutput::IsLost() const {
    ALCint isConnected = ALC_TRUE;
    alcGetIntegerv(_device, ALC_CONNECTED, 1, &isConnected);
    return !isConnected;
}

void OpenAlOutput::Record(std::span<float> samples) {
    // OpenAL counts frames of two samples, left and right: 960 floats are 480 frames.
    alcRenderSamplesSOFT(_device, samples.data(), ALCsizei(samples.size() / 2));
}

void OpenAlOutput::Load(const AudioClip& clip, const AudioSamples& samples) {
    alcSetThreadContext(_context);
    Buffers& buffers = _buffers[clip.Id()];
    // Loaded before, so a second call costs nothing.
    if (buffers.Flat) return;
    buffers.Clip = &clip;
    const bool isMono = clip.Channels() == 1;
    buffers.Flat = Upload(isMono ? ToStereo(samples) : samples, 2, clip.Rate());
    if (isMono) buffers.Placed = Upload(samples, 1, clip.Rate());
}

ALuint OpenAlOutput::BufferOf(const AudioClip& clip, bool isPlaced) {
    Buffers& buffers = _buffers[clip.Id()];
    // The entry is already there, so Load fills the very one that this reference names.
    if (!buffers.Flat) Load(clip, clip.Samples());
    if (!isPlaced) return buffers.Flat;
    // OpenAL places only mono sounds, so a stereo clip is mixed down when it is first placed,
    // which decodes a file once more.
    if (!buffers.Placed) buffers.Placed = Upload(ToMono(clip.Samples()), 1, clip.Rate());
    return buffers.Placed;
}

ALuint OpenAlOutput::Start(const HeardSound& sound) {
    ALuint source = 0;
    alGenSources(1, &source);
    alSourcei(source, AL_BUFFER, ALint(BufferOf(*sound.Clip, sound.IsPlaced)));
    // Positions count from the ear, which therefore never moves in OpenAL; the stage has already
    // turned the direction.
    alSourcei(source, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcei(source, AL_DIRECT_CHANNELS_SOFT, !sound.IsPlaced);
    // Not always 0: a voice may have run unheard for a while, or come over from another output.
    alSourcef(source, AL_SEC_OFFSET, float(sound.Offset));
    Place(source, sound);
    alSourcePlay(source);
    return source;
}

void OpenAlOutput::Place(ALuint source, const HeardSound& sound) {
    alSourcef(source, AL_GAIN, sound.Gain);
    alSourcef(source, AL_PITCH, sound.Pitch);
    alSourcei(source, AL_LOOPING, sound.Loops);
    if (!sound.IsPlaced) return;
    // The ear of OpenAL looks along -z.
    const Vector3 direction = sound.Direction.Normalized();
    alSource3f(source, AL_POSITION, direction.X, direction.Y, -direction.Z);
    alSourcef(source, AL_SOURCE_RADIUS, RadiusOf(sound.Spread));
}

// Called for sounds that are no longer heard. Ends them softly.
bool OpenAlOutput::IsOver(const Playing& playing) {
    ALint state = AL_STOPPED;
    alGetSourcei(playing.Source, AL_SOURCE_STATE, &state);
    if (state != AL_PLAYING) return true;

    ALint loops = 0;
    float offset = 0;
    alGetSourcei(playing.Source, AL_LOOPING, &loops);
    alGetSourcef(playing.Source, AL_SEC_OFFSET, &offset);
    // With 0.1 seconds left a sound plays out at its last gain, and is deleted once it has
    // stopped. A loop has no end to wait for.
    if (!loops && playing.Clip->Length() - offset < NearEnd) return false;

    alSourcef(playing.Source, AL_GAIN, 0);
    // Stays silent but alive for four frames and goes in the fifth, which leaves the mixer time to
    // bring the gain down.
    return playing.UnheardFrames > FadeFrames;
}

void OpenAlOutput::FreeForgottenClips() {
    std::erase_if(_buffers, [](const auto& entry) {
        const Buffers& buffers = entry.second;
        if (buffers.Clip) return false;
        alDeleteBuffers(1, &buffers.Flat);
        // Is 0 for a clip that was never placed, which OpenAL ignores.
        alDeleteBuffers(1, &buffers.Placed);
        return true;
    });
}

}  // namespace Engine
