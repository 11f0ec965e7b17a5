/*
 * Checks how the loading service carries out batches of scenes, counts their progress and tells of
 * it. The fixture writes four empty scenes and turns each event into a letter, so a test can
 * compare the whole order of events with one string. Load runs a batch to its end, and Report
 * plays the part of a scene that says it is set up. The later tests cut a batch short by a
 * replacing batch, by the end of the service or by a missing scene.
 */
#include "game/core/scenes/SceneLoadingService.h"

#include "engine/base/Files.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane::SceneLoading {
namespace {

using namespace Engine;
using Service::ServiceLocator;

class SceneLoadingTest : public EngineTest {
protected:
    SceneLoadingTest() {
        const std::filesystem::path content = Application::Options().ContentFolder;
        Files::CreateFolder(content / "scenes");
        for (const std::string name : {"A", "B", "C", "D"})
            Files::Write(content / "scenes" / (name + ".json"), R"({ "name": ")" + name + R"(" })");
        std::vector<std::string> problems;
        Assets::Open(AssetIndex::Scan(content, problems));

        ServiceLocator::Current().RegisterOrReplace<ISceneLoadingService>(Service);
        // "S" or "s" is the start of a batch with or without a loading screen, "l" and "u" are one
        // scene loaded or set up, and "L" and "U" are all of them.
        Service->OnStartLoading.Add([this](bool shows, bool) { Heard += shows ? "S" : "s"; });
        Service->OnTriggerLoadingComplete.Add([this] { Heard += "l"; });
        Service->OnTriggerSetupComplete.Add([this] { Heard += "u"; });
        Service->OnLoadingComplete.Add([this] { Heard += "L"; });
        Service->OnSetupComplete.Add([this] { Heard += "U"; });
    }
    ~SceneLoadingTest() override { ServiceLocator::Renew(); }

    // Twenty frames are the limit, so a batch that hangs fails the test and does not block it. The
    // assertion leaves only this helper, not the test that called it.
    void Load(SceneList scenes, BatchOptions options = {}) {
        const auto load = Service->LoadScenesAsync(std::move(scenes), options);
        for (int i = 0; i < 20 && !load.IsDone(); ++i)
            Frame();
        ASSERT_TRUE(load.IsDone());
    }
    void Report(const std::string& scene) {
        Service->TriggerOnSetupComplete(*Scenes::Find(scene)->Roots()[0]);
    }

    // Made before the body of the constructor runs, which registers it and adds the handlers.
    Share<SceneLoadingService> Service = MakeShare<SceneLoadingService>();
    std::string Heard;
};

TEST_F(SceneLoadingTest, ABatchTellsOfEachSceneAndThenOfAll) {
    Load({{"A"}, {"B"}}, {.ShowLoadingScreen = true});
    EXPECT_EQ(Heard, "SllL");
    // Loading and setup count one step each for a scene: two scenes loaded make 2 of 4 steps, and
    // A set up makes 3 of 4.
    EXPECT_FLOAT_EQ(Service->PercentLoadedScenes(), 0.5f);
    EXPECT_FALSE(Service->AllSceneIsSetup());

    Report("A");
    Report("A");  // once is enough
    EXPECT_FLOAT_EQ(Service->PercentLoadedScenes(), 0.75f);
    Report("B");
    EXPECT_EQ(Heard, "SllLuuU");
}

TEST_F(SceneLoadingTest, ScenesOfEarlierBatchesCountOn) {
    Load({{"A"}});
    Report("A");
    Load({{"B"}, {"C"}});
    // Three scenes loaded and one set up make 4 of 6 steps.
    EXPECT_FLOAT_EQ(Service->PercentLoadedScenes(), 4 / 6.0f);
}

TEST_F(SceneLoadingTest, ASingleBatchReplacesAllAndCountsAnew) {
    Load({{"A"}});
    Load({{"B"}, {"C"}}, {.Mode = LoadMode::SINGLE});
    EXPECT_FALSE(Scenes::Find("A"));
    // The share alone would not show that A is forgotten, since 3 of 6 steps is also a half.
    EXPECT_EQ(Service->Loaded().size(), 2u);
    EXPECT_FLOAT_EQ(Service->PercentLoadedScenes(), 0.5f);
}

TEST_F(SceneLoadingTest, AnUnloadForgetsTheSceneHoweverItCame) {
    Load({{"A"}, {"B"}, {"C"}});
    Report("A");
    Service->UnloadScene("B");
    // C is unloaded past the service, which has to notice it all the same.
    const Task<> other = Scenes::Unload(Scenes::Find("C"));
    Frame();
    ASSERT_EQ(Service->Loaded().size(), 1u);
    // B and C were never set up, so either of them would keep this false if it still counted.
    EXPECT_TRUE(Service->AllSceneIsSetup());
}

TEST_F(SceneLoadingTest, WhatCanNotBeDoneIsSaid) {
    Load({});
    EXPECT_EQ(Heard, "");
    Service->UnloadScene("");
    Service->UnloadScene("A");
    Service->UnloadSceneAsync("A").IgnoreFailure();
    // Four requests, four problems: an empty batch, an empty name, and twice a scene that is not
    // loaded.
    EXPECT_EQ(TakeProblems().size(), 4u);
}

TEST_F(SceneLoadingTest, ClosedScenesCountNoMore) {
    Load({{"A"}});
    Report("A");
    for (int race = 0; race < 10; ++race) {
        Load({{"B"}, {"C"}});
        Report("B");
        Report("C");
        // A stays open throughout, so each round ends at 6 of 6 steps, whatever was closed before.
        EXPECT_EQ(Service->PercentLoadedScenes(), 1);
        Service->UnloadScene("B");
        Service->UnloadScene("C");
        Frame();
    }
}

TEST_F(SceneLoadingTest, ABatchThatReplacesEverythingAlsoReplacesWhatIsOnItsWay) {
    // The replacing batch begins at every stage of the other one.
    for (int frames = 0; frames < 6; ++frames) {
        SCOPED_TRACE(frames);
        const auto earlier = Service->LoadScenesAsync({{"A"}, {"B"}}, {});
        for (int i = 0; i < frames; ++i)
            Frame();
        Load({{"C"}, {"D"}}, {.Mode = LoadMode::SINGLE});
        // More frames than the batch needs, so that a late scene of the earlier batch would have
        // time to show up.
        for (int i = 0; i < 5; ++i)
            Frame();
        // Depending on the stage, the earlier batch may have finished or been cut off; it only has
        // to be over.
        earlier.IgnoreFailure();
        EXPECT_TRUE(earlier.IsDone());
        EXPECT_EQ(Scenes::Open().size(), 2u);
        Report("C");
        // Only the last report is of interest. If A or B still counted, the "U" would be missing
        // after D.
        Heard.clear();
        Report("D");
        EXPECT_EQ(Heard, "uU");
    }
}

TEST_F(SceneLoadingTest, TheEndOfTheServiceEndsABatch) {
    const auto load = Service->LoadScenesAsync({{"A"}, {"B"}, {"C"}}, {});
    // Waits for the first scene, so that the service ends in the middle of the batch.
    while (!Scenes::Find("A"))
        Frame();
    ServiceLocator::Current().Dispose().Forget();
    for (int i = 0; i < 10; ++i)
        Frame();
    EXPECT_TRUE(load.HasFailed());
    load.IgnoreFailure();
    // A was open already and has to go too.
    EXPECT_FALSE(Scenes::Find("A") || Scenes::Find("B") || Scenes::Find("C"));
}

TEST_F(SceneLoadingTest, AFailingSceneFailsItsBatch) {
    const auto load = Service->LoadScenesAsync({{"A"}, {"Missing"}, {"B"}}, {});
    for (int i = 0; i < 20 && !load.IsDone(); ++i)
        Frame();
    EXPECT_TRUE(load.HasFailed());
    load.IgnoreFailure();
    // A is loaded, then the missing scene stops the batch: no "l" for B and no "L" for the whole.
    EXPECT_EQ(Heard, "sl");
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::SceneLoading
