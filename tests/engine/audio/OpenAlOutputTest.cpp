/*
 * Renders sounds through OpenAlOutput into memory or a file and measures the samples that come
 * out. Recording couples a stage with a recorder: Run advances the clocks, presents the frame and
 * then takes its samples, in that order. The tests judge the loudness of each side, the steps
 * between samples and the length; the last one goes through SoundRecording and reads its file
 * back.
 */
#include "engine/audio/OpenAlOutput.h"

#include <fmt/format.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <fstream>
#include <numbers>

#include "engine/audio/AudioStage.h"
#include "engine/audio/SoundRecording.h"

namespace Engine {
namespace {

constexpr int OutputRate = 48000;
constexpr int FrameRate = 50;

/// A stage that is heard through the real output, frame by frame, into memory.
struct Recording {
    // Output has to stand before Stage, because members are initialised in this order and Stage is
    // made from it.
    Share<OpenAlOutput> Output = OpenAlOutput::OpenRecorder(OutputRate);
    AudioStage Stage{Output};

    std::vector<float> Run(int frames) {
        std::vector<float> heard;
        for (int i = 0; i < frames; ++i) {
            // The first frame of a run moves no clock, so that a sound played just before is
            // presented from its start. Ten frames therefore advance the stage by 0.18 s but give
            // 0.2 s of sound.
            Stage.Advance(i == 0 ? 0 : 1.0 / FrameRate);
            Stage.Present(1.0f / FrameRate);
            heard.resize(heard.size() + 2 * OutputRate / FrameRate);
            // A frame is 48000 / 50 = 960 samples for each of two sides, 1920 in all. The span is
            // made anew each time, as resizing may have moved the memory.
            Output->Record(std::span(heard).last(2 * OutputRate / FrameRate));
        }
        return heard;
    }
};

Share<AudioClip> Tone(float seconds, int channels = 1, float hertz = 500) {
    AudioSamples samples(std::size_t(seconds * OutputRate) * std::size_t(channels));
    for (std::size_t i = 0; i < samples.size(); ++i) {
        const float time = float(i / std::size_t(channels)) / OutputRate;
        // The peak of 16384 is half of the 16-bit range and is heard as 0.5. All channels of a
        // frame get the same value, because the time comes from the frame and not from the
        // sample's index.
        samples[i] = std::int16_t(16384 * std::sin(2 * std::numbers::pi_v<float> * hertz * time));
    }
    return MakeShare<AudioClip>("Tone", channels, OutputRate, std::move(samples));
}

float Loudest(std::span<const float> heard, int channel) {
    float loudest = 0;
    // Left and right alternate, so channel 0 is left and channel 1 is right.
    for (std::size_t i = std::size_t(channel); i < heard.size(); i += 2)
        loudest = std::max(loudest, std::abs(heard[i]));
    return loudest;
}

TEST(OpenAlOutput, SoundsComeFromWhereTheyAre) {
    const struct {
        const char* Name;
        VoiceSettings Settings;
        int Channels;
        float EarYaw;
        float Left, Right;  // as shares of the clip
    } cases[] = {
        {"flat", {}, 1, 0, 1, 1},
        {"flat in stereo", {}, 2, 0, 1, 1},
        {"flat, wherever it is", {.Position = {100, 0, 0}}, 1, 0, 1, 1},
        {"to the right", {.SpatialBlend = 1, .Position = {1, 0, 0}}, 1, 0, 0, 1},
        {"to the left, in stereo", {.SpatialBlend = 1, .Position = {-1, 0, 0}}, 2, 0, 1, 0},
        {"to the right, twice as far", {.SpatialBlend = 1, .Position = {2, 0, 0}}, 1, 0, 0, 0.5f},
        {"ahead of an ear that looks right",
         {.SpatialBlend = 1, .Position = {0, 0, 1}},
         1,
         90,
         1,
         0},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        Recording recording;
        // An ear turned by 90 degrees looks along x, which puts a sound at z = 1 on its left.
        recording.Stage.MoveEar({}, Quaternion::Euler(0, c.EarYaw, 0));
        recording.Stage.Play(Tone(1, c.Channels), c.Settings);
        const std::vector<float> heard = recording.Run(10);
        // The shares are halved because the tone itself peaks at 0.5. Twice the distance halves
        // the loudness again, to 0.25.
        EXPECT_NEAR(Loudest(heard, 0), c.Left / 2, 0.02f);
        EXPECT_NEAR(Loudest(heard, 1), c.Right / 2, 0.02f);
    }
}

// The largest step from one sample to the next. A tone of 500 Hz at half volume makes steps of
// 0.033; whatever clicks makes far larger ones.
float LargestStep(std::span<const float> heard) {
    float largest = 0;
    // Neighbours in the list belong to different sides, so the left side is compared with itself
    // two places back.
    for (std::size_t i = 2; i < heard.size(); i += 2)
        largest = std::max(largest, std::abs(heard[i] - heard[i - 2]));
    return largest;
}

TEST(OpenAlOutput, NothingClicks) {
    Recording recording;
    // 0.1 s holds exactly 50 waves of 500 Hz, so the end of the clip joins its start without a
    // step. Any click would come from the looping.
    const Share<Voice> voice = recording.Stage.Play(Tone(0.1f), {.Loops = true});
    EXPECT_LT(LargestStep(recording.Run(25)), 0.035f) << "looping";
    voice->SetPaused(true);
    EXPECT_LT(LargestStep(recording.Run(10)), 0.035f) << "pausing";
    // The fade has to be over by now and leave exact silence, not a faint rest.
    EXPECT_EQ(Loudest(recording.Run(1), 0), 0);
    voice->SetPaused(false);
    EXPECT_LT(LargestStep(recording.Run(10)), 0.035f) << "going on";
    voice->Stop();
    EXPECT_LT(LargestStep(recording.Run(10)), 0.035f) << "stopping";

    // At 2 s the clip is still sounding when it is stopped after 10 frames, so the stop cuts into
    // the wave.
    const Share<Voice> single = recording.Stage.Play(Tone(2));
    recording.Run(10);
    single->Stop();
    EXPECT_LT(LargestStep(recording.Run(10)), 0.035f) << "stopping what doesn't loop";
    EXPECT_EQ(Loudest(recording.Run(1), 0), 0);
}

TEST(OpenAlOutput, ASoundIsHeardToItsEnd) {
    Recording recording;
    // This length is 10.65 frames, so the sound ends within a frame; an output that stopped at
    // whole frames would miss by more than the margin allows at one end or cut the rest.
    recording.Stage.Play(Tone(0.213f));
    const std::vector<float> heard = recording.Run(20);
    std::size_t last = heard.size();
    while (last > 0 && heard[last - 1] == 0)
        --last;
    // Newer versions of the library let the last sample fade away.
    EXPECT_NEAR(float(last) / 2 / OutputRate, 0.213f, 0.01f);
}

TEST(SoundRecording, TheFileIsAsLongAsTheGameWas) {
    // The process id keeps test processes that run at the same time from sharing a file.
    const std::filesystem::path file =
        std::filesystem::temp_directory_path() / fmt::format("recording-{}.wav", getpid());
    {
        // The block destroys the recording before the file is opened for reading.
        SoundRecording recording(file);
        AudioStage stage(recording.Output());
        stage.Play(Tone(1));
        // Thirty frames of 1/60 s make half a second, though the clip lasts a whole one: the file
        // follows the frames, not the sounds.
        for (int i = 0; i < 30; ++i) {
            stage.Present(1.0f / 60);
            recording.GoOn(1.0 / 60);
        }
    }
    const SoundFile written = SoundFile::Open(file);
    EXPECT_NEAR(double(written.Length) / written.Rate, 0.5, 0.001);
    std::array<float, 1000> last{};
    std::ifstream bytes(file, std::ios::binary);
    // The end of the file is read as raw floats. The tone has not ended there, so its peak of 0.5
    // must still show up.
    bytes.seekg(-std::streamoff(sizeof(last)), std::ios::end);
    bytes.read(reinterpret_cast<char*>(last.data()), sizeof(last));
    EXPECT_NEAR(std::ranges::max(last), 0.5f, 0.01f);
    std::filesystem::remove(file);
}

}  // namespace
}  // namespace Engine
