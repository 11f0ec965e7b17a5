/*
 * Checks how an AudioStage keeps the time, pitch and choice of its voices, and how an AudioMixer
 * combines gains. The clock test moves a stage without any output through Advance; the other stage
 * tests give it an Ear, call Present and then look at what was heard. The mixer test needs no
 * stage, as it asks the groups for their gain.
 */
#include "engine/audio/AudioStage.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include "support/Ear.h"

namespace Engine {
namespace {

constexpr int Rate = 8000;

Share<AudioClip> Seconds(float length) {
    return MakeShare<AudioClip>("Clip", 1, Rate, AudioSamples(std::size_t(length * Rate)));
}

TEST(AudioStage, ClocksRunWithoutADevice) {
    const struct {
        const char* Name;
        float Pitch;
        bool Loops;
        bool IsPaused;
        double Seconds;
        double Offset;
        bool IsPlaying;
    } cases[] = {
        {"in the middle", 1, false, false, 1.5, 1.5, true},
        {"at the end", 1, false, false, 2, 2, false},
        {"looping", 1, true, false, 4.5, 0.5, true},
        {"an octave higher", 2, false, false, 0.5, 1, true},
        {"held still", 0, false, false, 100, 0, true},
        {"paused", 1, false, true, 100, 0, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        AudioStage stage;
        const Share<Voice> voice = stage.Play(Seconds(2), {.Loops = c.Loops, .Pitch = c.Pitch});
        voice->SetPaused(c.IsPaused);
        // The offset is the time passed times the pitch, wrapped at the clip's length when
        // looping: 4.5 s of a 2 s loop leave 0.5. A pitch of 0 holds the offset but still counts
        // as playing; a pause does not.
        stage.Advance(c.Seconds);
        EXPECT_NEAR(voice->Offset(), c.Offset, 1e-6);
        EXPECT_EQ(voice->IsPlaying(), c.IsPlaying);
    }
}

TEST(AudioStage, WhatPassesByChangesItsPitch) {
    const auto output = MakeShare<Ear>();
    AudioStage stage(output);
    const Share<Voice> voice =
        stage.Play(Seconds(10), {.SpatialBlend = 1, .DopplerLevel = 1, .Position = {0, 0, 100}});
    // The stage is told no velocity and has to find it from the positions in successive frames.
    // Fifty frames of 0.02 s make a second, so the first call brings the voice from 100 to 50 and
    // the second takes it back.
    const auto pitchAfter = [&](Vector3 velocity, int frames = 50) {
        for (int frame = 0; frame < frames; ++frame) {
            voice->Settings.Position += velocity * 0.02f;
            stage.Present(0.02f);
        }
        return output->Heard.at(0).Pitch;
    };
    EXPECT_NEAR(pitchAfter({0, 0, -50}), 343.0f / (343 - 50), 0.001f);
    EXPECT_NEAR(pitchAfter({0, 0, 50}), 343.0f / (343 + 50), 0.001f);
    // A cut to a camera elsewhere is no movement.
    stage.MoveEar({0, 0, -2000}, {});
    // Taken as movement, 2000 units in one frame would be 100000 a second.
    EXPECT_NEAR(pitchAfter({0, 0, 50}, 1), 343.0f / (343 + 50), 0.001f);
}

TEST(AudioStage, TheQuietestGoUnheardWhenThereAreTooMany) {
    const auto output = MakeShare<Ear>();
    AudioStage stage(output);
    const Share<AudioClip> clip = Seconds(1);
    for (int i = 1; i <= 200; ++i)
        stage.Play(clip, {.Volume = float(i) / 200});
    // If silence took a place from something audible, the quietest gain below would be 0.
    stage.Play(clip, {.Volume = 0});
    stage.Present(0.02f);
    ASSERT_LT(output->Heard.size(), 200u);
    const float quietest = std::ranges::min(output->Heard, {}, &HeardSound::Gain).Gain;
    // Volumes lie 1/200 apart, so the n loudest end at 1 - (n - 1) / 200; for 50 sounds that is
    // 0.755.
    EXPECT_NEAR(quietest, 1 - float(output->Heard.size() - 1) / 200, 1e-5f);
}

TEST(AudioMixer, GainsAddUpAlongTheTree) {
    const std::vector<AudioMixerEntry> tree = {{"Master"},
                                               {"SFXToggle", "Master"},
                                               {"SFX", "SFXToggle"},
                                               {"Engine", "SFX"},
                                               {"Music", "Master"}};
    const struct {
        const char* Name;
        std::vector<std::pair<const char*, float>> Parameters;
        float Engine, Music;  // in decibels
    } cases[] = {
        {"a new install", {{"MasterVolume", -6}, {"SFXVolume", -6}, {"EngineVolume", -6}}, -18, -6},
        {"effects off", {{"SFXToggleVolume", -80}}, -INFINITY, 0},
        {"beyond the limits", {{"MasterVolume", 12}, {"MusicVolume", -200}}, 0, -INFINITY},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        AudioMixer mixer(tree);
        for (const auto& [parameter, decibels] : c.Parameters)
            EXPECT_TRUE(mixer.SetFloat(parameter, decibels));
        // Decibels add up from the root: Engine has three groups at -6 on its path, Music one.
        // Silence has a gain of 0, whose logarithm is minus infinity.
        EXPECT_FLOAT_EQ(20 * std::log10(mixer.FindGroup("Engine")->Gain()), c.Engine);
        EXPECT_FLOAT_EQ(20 * std::log10(mixer.FindGroup("Music")->Gain()), c.Music);
    }
    AudioMixer mixer(tree);
    EXPECT_FALSE(mixer.SetFloat("engineVolume", 0));
    EXPECT_FALSE(mixer.FindGroup("Speech"));
}

}  // namespace
}  // namespace Engine
