/*
 * Runs the sound service against the real content folder, from volume levels and pooled sound
 * holders to sound contexts and music. The fixture registers loading and saving first, then starts
 * the sound service and pumps frames until that is done. The tests play sounds by key, let time
 * pass through the frame loop and then look at the holders, the mixer or the audio sources
 * themselves.
 */
#include "game/services/sound/SoundService.h"

#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/saving/FileSavingService.h"
#include "game/services/sound/AudioMixerDatabase.h"
#include "support/EngineTest.h"

namespace Orvane::Sound {
namespace {

using namespace Engine;
using Service::ServiceLocator;

class SoundServiceTest : public EngineTest {
protected:
    SoundServiceTest() {
        Restart(std::filesystem::current_path() / "content");
        Scenes::RefuseLoads();  // only its sounds are wanted, not the game
        ServiceLocator& services = ServiceLocator::Current();
        services.RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            MakeShare<AssetLoading::CachedAssetLoadingService>());
        services.RegisterOrReplace<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>());
        const Task<> begin = services.RegisterOrReplaceAsync<ISoundService>(Sounds);
        RunUntilDone(begin);
        begin.Result();
        TakeProblems();  // there are no settings yet
    }
    // The services live in a shared locator, so it is renewed to keep them from reaching the next
    // test.
    ~SoundServiceTest() override { ServiceLocator::Renew(); }

    // Gives a task up to 200 frames. ASSERT_TRUE needs a function that returns void and leaves
    // only this one, so a caller goes on with its next line even after a failure.
    template <class T>
    void RunUntilDone(const Task<T>& task) {
        for (int i = 0; i < 200 && !task.IsDone(); ++i)
            Frame();
        ASSERT_TRUE(task.IsDone());
    }
    // Reads the level from the mixer group behind the "Volumes" asset instead of asking the
    // service, which shows that a volume has really arrived there.
    float Decibels(ISoundService::SoundType type) {
        const auto volumes = Assets::Get<DataAsset>("Volumes");
        const auto volume = dynamic_cast<AudioMixerDatabase&>(*volumes).Get(type);
        RunUntilDone(volume);
        return volume.Result().AudioMixerGroup->Decibels();
    }

    Share<SoundService> Sounds = MakeShare<SoundService>(SoundService::Options{
        .Mixer = "Mixer", .IdleHolders = 2, .DefaultContextTags = {"Generic", "UI"}});
};

// The expected values follow 20 * log10(level / 10): 5 gives -6.02 and 1 gives -20. Levels above
// 10 count as 10, and 0 or less gives -80, since the logarithm has no value there.
TEST_F(SoundServiceTest, LevelsBecomeDecibels) {
    const struct {
        float Level;
        float Decibels;
    } cases[] = {{12, 0}, {10, 0}, {5, -6.0206f}, {1, -20}, {0, -80}, {-3, -80}};
    EXPECT_NEAR(Decibels(ISoundService::SoundType::Music), -6.0206f, 1e-3);  // of a first start
    for (const auto& c : cases) {
        Sounds->SetVolume(ISoundService::SoundType::SFX, c.Level);
        EXPECT_NEAR(Decibels(ISoundService::SoundType::SFX), c.Decibels, 1e-3) << c.Level;
    }
}

TEST_F(SoundServiceTest, AHolderComesBackWhenItsSoundHasEnded) {
    const Ref<SoundHolder> first = Sounds->Play2DSound({.SoundKey = "Tap"});
    ASSERT_TRUE(first);
    const int played = first->PlayNumber();
    FrameLoop::RunFor(first->AudioSource().Clip->Length() + 0.1);
    EXPECT_TRUE(first->IsReleased());
    EXPECT_EQ(Sounds->Play2DSound({.SoundKey = "Back"}), first);
    // The same holder now plays another sound, so the reference alone can't tell two plays apart;
    // the play number does.
    EXPECT_NE(first->PlayNumber(), played);

    // No more than two wait for the next sounds.
    for (int i = 0; i < 4; ++i)
        Sounds->Play2DSound({.SoundKey = "Tap", .IsLooping = true});
    // Looping sounds don't end by themselves, so four holders are in use at once. After the stop
    // and one more frame, IdleHolders = 2 decides how many are kept.
    Sounds->StopAllSounds();
    Frame();
    EXPECT_EQ(Scenes::Surviving().Find("SoundHolderParent")->Children().size(), 2u);
}

TEST_F(SoundServiceTest, ASoundEndsWithItsVoiceHoweverFastTheGameRuns) {
    const Ref<SoundHolder> sound = Sounds->Play2DSound({.SoundKey = "Fanfare"});
    const float length = sound->AudioSource().Clip->Length();
    // If the end were measured in scaled game time, the holder would be released after a twentieth
    // of the length, long before the first check.
    Time::SetScale(20);
    FrameLoop::RunFor(length / 2);
    EXPECT_TRUE(sound->AudioSource().IsPlaying());
    sound->Pause();
    // A pause of twice the length must not use up the sound: afterwards the second half still has
    // to play before the holder is released.
    FrameLoop::RunFor(2 * length);
    EXPECT_FALSE(sound->IsReleased());
    sound->Pause(false);
    FrameLoop::RunFor(length / 2 + 0.1);
    EXPECT_TRUE(sound->IsReleased());
}

TEST_F(SoundServiceTest, AHolderThatGoesWithItsObjectIsForgotten) {
    Object& bike = Build(R"({ "name": "Bike" })");
    ASSERT_TRUE(Sounds->Play3DSoundAttached(&bike, {.SoundKey = "Tap", .IsLooping = true}));
    // The holder is destroyed along with the bike, so stopping by key must no longer reach for it.
    bike.DestroyNow();
    Sounds->StopSoundByKey("Tap");
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(SoundServiceTest, ContextsComeAndGoExceptThePersistentOnes) {
    int changes = 0;
    Sounds->OnContextChanged.Add([&] { ++changes; });
    RunUntilDone(Sounds->LoadContextAsync("Race", true, false));
    EXPECT_TRUE(Sounds->Play2DSound({.SoundKey = "Crash"}));
    EXPECT_TRUE(Sounds->Play2DSound({.SoundKey = "Tap"}));
    RunUntilDone(Sounds->SwitchContextAsync("UI", {}));
    EXPECT_EQ(changes, 1);  // the second one was there already
    EXPECT_FALSE(Sounds->Play2DSound({.SoundKey = "Crash"}));
    // "Generic" is one of the fixture's DefaultContextTags. Asking to unload it leaves "Tap"
    // playable, while "Crash" went with the switch away from "Race".
    Sounds->UnloadContext("Generic");
    EXPECT_TRUE(Sounds->Play2DSound({.SoundKey = "Tap"}));
    EXPECT_EQ(TakeProblems().size(), 3u);
}

TEST_F(SoundServiceTest, TheNewestTrackWins) {
    const auto playing = [] {
        std::vector<std::string> tracks;
        for (const auto* source :
             Scenes::Surviving().Find("SoundHolderParent")->GetAllBelow<AudioSource>())
            if (source->IsPlaying()) tracks.push_back(source->Clip->Name());
        return tracks;
    };
    using Tracks = std::vector<std::string>;
    Sounds->PlayMusic({.MusicKey = "Spectators"}, 2, false);
    FrameLoop::RunFor(2.2);
    EXPECT_EQ(playing(), Tracks{"Spectators"});
    // A stop that is overtaken leaves the sources to the newer call.
    Sounds->StopMusic(1);
    // The stop is halfway through its 1 second when the new track begins. The next check comes
    // after that second is over, so a stop that still ran to its end would have silenced
    // "Paddock".
    FrameLoop::RunFor(0.5);
    Sounds->PlayMusic({.MusicKey = "Paddock", .Volume = 0.5f}, 1, true);
    FrameLoop::RunFor(1.2);
    EXPECT_EQ(playing(), Tracks{"Paddock"});
    // With 0 the music has to be silent at once, as no frame runs before the check.
    Sounds->StopMusic(0);
    EXPECT_EQ(playing(), Tracks{});
}

}  // namespace
}  // namespace Orvane::Sound
