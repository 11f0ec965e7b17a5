/*
 * Tests audio sources by listening to what the stage sends to an Ear instead of a real device.
 * Each test starts sounds on scene objects, runs frames, and compares the gains and the number of
 * sounds the Ear heard last. The final test does the same with the game's own content.
 */
#include "engine/audio/AudioSource.h"

#include "engine/assets/Assets.h"
#include "engine/audio/AudioListener.h"
#include "engine/scene/Object.h"
#include "support/Ear.h"
#include "support/EngineTest.h"

namespace Engine {
namespace {

class AudioSourceTest : public EngineTest {
protected:
    // Output is ready by now, since member initialisers run before the constructor's body.
    AudioSourceTest() { AudioStage::Main() = AudioStage(Output); }
    // One channel at 1000 samples a second, so 0.1 seconds are 100 silent samples.
    static Share<AudioClip> Seconds(float length) {
        return MakeShare<AudioClip>("Clip", 1, 1000, AudioSamples(std::size_t(1000 * length)));
    }
    AudioSource& AddSource(float length) {
        auto& source = Object::Create("Horn").Add<AudioSource>();
        source.Clip = Seconds(length);
        return source;
    }
    Share<Ear> Output = MakeShare<Ear>();
};

TEST_F(AudioSourceTest, PlaysInRealTimeWhileTheGameStandsStill) {
    Time::SetScale(0);
    AudioSource& source = AddSource(0.1f);
    source.Play();
    FrameLoop::RunFor(0.08);
    EXPECT_TRUE(source.IsPlaying());
    source.Pause();
    FrameLoop::RunFor(1);
    EXPECT_FALSE(source.IsPlaying());
    // Paused time doesn't count: 0.08 of 0.1 seconds are played, so the next 0.04 reach the end.
    // Resuming after that must not start the clip again.
    source.Resume();
    EXPECT_TRUE(source.IsPlaying());
    FrameLoop::RunFor(0.04);
    EXPECT_FALSE(source.IsPlaying());
    source.Resume();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, WhatIsSetCountsAtOnce) {
    AudioSource& source = AddSource(1);
    source.Play();
    source.PlayOnce(Seconds(0.5f), 0.25f);
    Frame();
    ASSERT_EQ(Output->Heard.size(), 2u);
    source.Volume = 0.5f;
    source.SpatialBlend = 1;
    source.GetObject().SetPosition({0, 0, 2});
    Frame();
    // At distance 2 the gain halves: 0.5 × 0.5 = 0.25. The sound played once has its own 0.25 on
    // top, which gives 0.0625, so changes reach sounds that are already running.
    EXPECT_FLOAT_EQ(Output->Heard.at(0).Gain, 0.25f);
    EXPECT_FLOAT_EQ(Output->Heard.at(1).Gain, 0.0625f);

    // A new clip ends only what Play started; the sound played once goes on and is the one still
    // heard.
    source.Clip = Seconds(2);
    EXPECT_FALSE(source.IsPlaying());
    Frame();
    EXPECT_EQ(Output->Heard.size(), 1u);
    source.GetObject().SetActive(false);
    Frame();
    EXPECT_TRUE(Output->Heard.empty());
    source.Play();
    EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioSourceTest, TheListenerEnabledLastIsTheEar) {
    AudioSource& source = AddSource(1);
    source.SpatialBlend = 1;
    source.Play();
    auto& near = Object::Create("Near").Add<AudioListener>();
    auto& far = Object::Create("Far").Add<AudioListener>();
    far.GetObject().SetPosition({10, 0, 0});
    Frame();
    // Far was enabled last, and 10 units away the gain is 1/10. Enabling Near again makes it the
    // ear at distance 0, and destroying it hands the role back to Far.
    EXPECT_FLOAT_EQ(Output->Heard.at(0).Gain, 0.1f);
    near.SetEnabled(false);
    near.SetEnabled(true);
    Frame();
    EXPECT_FLOAT_EQ(Output->Heard.at(0).Gain, 1);
    near.Destroy();
    Frame();
    EXPECT_FLOAT_EQ(Output->Heard.at(0).Gain, 0.1f);
}

TEST_F(AudioSourceTest, TheGamesOwnSoundsAndVolumesLoad) {
    Restart("content");
    // Set again after the restart, so that the newly started game plays into the Ear too.
    AudioStage::Main() = AudioStage(Output);
    Object& horn = Build(R"({ "name": "Horn", "AudioSource": {
        "Clip": "sounds/ui/Tap", "Output": "Mixer/PlayerEngine", "PlaysWhenEnabled": true } })");
    const AudioSource& source = *horn.Get<AudioSource>();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.Clip->Name(), "Tap");
    EXPECT_EQ(Output->Loaded, source.Clip->Samples().size());
    AudioStage::Main() = AudioStage();

    const auto mixer = Assets::Get<DataAsset>("Mixer");
    EXPECT_EQ(dynamic_cast<AudioMixer&>(*mixer).Groups().size(), 10u);
    for (const AssetRecord* record : Assets::Index().WithLabels({"Sound"}))
        EXPECT_TRUE(Assets::Get<AudioClip>(record->Address)) << record->Address;
}

}  // namespace
}  // namespace Engine
