/*
 * Checks when a scene manager sets up its scene: once, as soon as the batch it was loaded with is
 * complete, and not when some other batch ends. The scenes are small JSON files that the fixture
 * writes, indexes and loads through a SceneLoadingService. Loading takes several frames, so the
 * tests run frames between a request and its checks.
 */
#include "game/core/scenes/BaseSceneManager.h"

#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/scene/Register.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using SceneLoading::SceneLoadingService;
using Service::ServiceLocator;

// Notes how often it was set up and whether Last, which is requested behind it in the same batch,
// was there by then.
class ManagerOfTest : public BaseSceneManager {
public:
    int SetUps = 0;
    bool SawWholeBatch = false;

protected:
    Task<> OnLoadingComplete() override {
        ++SetUps;
        SawWholeBatch = Scenes::Find("Last") != nullptr;
        // Thrown by the call itself and not kept in the task, since this isn't a coroutine.
        // Whoever calls it has to guard the call as well as the wait.
        if (_fails) throw Error("no bike stands here");
        return {};
    }

private:
    bool _fails = false;

    // Describing the private field lets a scene file set it: "Fails" in Broken.json arrives in
    // _fails.
    BOOST_DESCRIBE_CLASS(ManagerOfTest, (BaseSceneManager), (), (), (_fails))
};
REGISTER_COMPONENT(ManagerOfTest);

class BaseSceneManagerTest : public EngineTest {
protected:
    BaseSceneManagerTest() {
        const std::filesystem::path scenes = Application::Options().ContentFolder / "scenes";
        Files::CreateFolder(scenes);
        Files::Write(scenes / "Sound.json", R"({ "name": "Sound", "ManagerOfTest": {} })");
        Files::Write(scenes / "Broken.json",
                     R"({ "name": "Broken", "ManagerOfTest": { "Fails": true } })");
        Files::Write(scenes / "Last.json", R"({ "name": "Last", "SimpleSceneManager": {} })");
        Files::Write(scenes / "Other.json", R"({ "name": "Other", "SimpleSceneManager": {} })");
        std::vector<std::string> problems;
        // Scanned after the files are written, because the index holds what the folder contains at
        // that moment.
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));
        ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(Service);
    }
    ~BaseSceneManagerTest() override { ServiceLocator::Renew(); }

    void Run(int frames) {
        for (int i = 0; i < frames; ++i)
            Frame();
    }

    Share<SceneLoadingService> Service = MakeShare<SceneLoadingService>();
};

TEST_F(BaseSceneManagerTest, ASceneIsSetUpOnceWhenItsOwnBatchIsThere) {
    Service->LoadScenes({{"Sound"}, {"Last"}}, {});
    while (!Scenes::Find("Sound"))
        Frame();
    // Another batch ends first.
    Service->TriggerOnLoadingComplete();
    const auto* manager = Scenes::FindFirst<ManagerOfTest>();
    // The signal was raised by hand as soon as Sound appeared, before its batch had ended, so the
    // manager must not take it for its own.
    EXPECT_EQ(manager->SetUps, 0);
    Run(20);
    EXPECT_EQ(manager->SetUps, 1);
    EXPECT_TRUE(manager->SawWholeBatch);
    // A later batch ends with the same signal, which must not set up Sound again.
    Service->LoadScenes({{"Other"}}, {});
    Run(20);
    EXPECT_EQ(manager->SetUps, 1);
    EXPECT_TRUE(Service->AllSceneIsSetup());
}

TEST_F(BaseSceneManagerTest, AFailedSetUpIsLoggedAndLoadingEndsAllTheSame) {
    Service->LoadScenes({{"Broken"}, {"Last"}}, {});
    Run(20);
    // A scene whose set-up threw still counts as done, or whoever waits for all scenes would go on
    // waiting.
    EXPECT_TRUE(Service->AllSceneIsSetup());
    const std::vector<std::string> problems = TakeProblems();
    ASSERT_EQ(problems.size(), 1u);
    EXPECT_NE(problems[0].find("the scene Broken"), std::string::npos) << problems[0];
}

}  // namespace
}  // namespace Orvane
