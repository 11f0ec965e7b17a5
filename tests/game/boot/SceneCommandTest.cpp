/*
 * Runs the components by which scenes open and close each other, with a real loading service but
 * tiny scenes written into a temporary content folder. The tests write the files, scan them into
 * the asset index, register the service and then step frames until the tasks are done. The last
 * test needs no files: it builds two race managers directly and raises the loading event itself.
 */
#include "engine/base/Files.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/core/scenes/SceneBundleLoader.h"
#include "game/core/scenes/SceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/DefaultPartyService.h"
#include "game/race_presentation/map/IMinimapService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class SceneCommandTest : public EngineTest {
protected:
    // The services registered here must not reach the next test.
    ~SceneCommandTest() override { Service::ServiceLocator::Renew(); }
};

// What most ways from one screen to the next are made of.
TEST_F(SceneCommandTest, AFlowLoadsTheNextScreenAndClosesItsOwn) {
    const std::filesystem::path content = Application::Options().ContentFolder;
    Files::CreateFolder(content / "scenes");
    Files::Write(content / "scenes/Next.json", R"({ "name": "Next", "SimpleSceneManager": {} })");
    // The commands run in the order of the list and are found by the names of the children.
    // "Nothing" has no loader, so it reports a problem and the flow goes on; "Load" adds the next
    // scene beside this one, and only then does "Unload" close this one.
    Files::Write(content / "scenes/Here.json", R"({ "name": "Here", "SimpleSceneManager": {},
        "CommandSequencer": { "Commands": ["Nothing", "Load", "Unload"] }, "children": [
            { "name": "Nothing", "LoadSceneCommand": {} },
            { "name": "Load", "LoadSceneCommand": { "SceneLoader": "/Load" },
              "SceneLoader": { "LoadMode": "ADDITIVE", "Scenes": ["Next"] } },
            { "name": "Unload", "SceneUnloader": {}, "UnloadCurrentSceneCommand": {} } ] })");
    std::vector<std::string> problems;
    // The scan has to come after the files are written, since scenes are looked up in the index it
    // makes.
    Assets::Open(AssetIndex::Scan(content, problems));
    const auto scenes = MakeShare<SceneLoading::SceneLoadingService>();
    Service::ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(
        scenes);

    scenes->LoadScenes({{"Here"}}, {});
    FrameLoop::RunFor(0.2);
    ASSERT_TRUE(scenes->AllSceneIsSetup() && Scenes::Find("Here"));
    // The sequencer lives in the scene that its own last command closes. The task is held here to
    // show that it still comes to its end.
    const Task<> flow =
        Scenes::Find("Here")->Roots()[0]->Get<CommandSequencer>()->ExecuteAsync({}, true);
    FrameLoop::RunFor(0.3);
    EXPECT_TRUE(flow.IsDone());
    EXPECT_TRUE(Scenes::Find("Next"));
    EXPECT_FALSE(Scenes::Find("Here"));
    EXPECT_TRUE(scenes->AllSceneIsSetup());
    // The one problem belongs to the command without a loader; loading and closing must add none.
    EXPECT_EQ(TakeProblems(), std::vector<std::string>{"SceneLoader component is not assigned."});
}

TEST_F(SceneCommandTest, ABundleClosesItsOwnScenes) {
    const std::filesystem::path content = Application::Options().ContentFolder;
    Files::CreateFolder(content / "scenes");
    Files::CreateFolder(content / "data");
    for (const std::string name : {"Menu", "Page", "Race"})
        Files::Write(content / "scenes" / (name + ".json"), R"({ "name": ")" + name + R"(" })");
    Files::Write(content / "data/Menus.json",
                 R"({ "Type": "SceneBundle", "Scenes": ["Menu", "Page"] })");
    std::vector<std::string> problems;
    Assets::Open(AssetIndex::Scan(content, problems));
    const auto scenes = MakeShare<SceneLoading::SceneLoadingService>();
    Service::ServiceLocator::Current().RegisterOrReplace<SceneLoading::ISceneLoadingService>(
        scenes);
    // "Race" is loaded between the two scenes of the bundle, so unloading has to go by name and
    // not by order.
    scenes->LoadScenes({{"Menu"}, {"Race"}, {"Page"}}, {});
    FrameLoop::RunFor(0.2);
    ASSERT_EQ(scenes->Loaded().size(), 3u);

    // The loader is built apart from the three scenes, so it does not vanish with those it closes.
    auto* loader = Build(R"({ "SceneBundleLoader": { "SceneBundle": "Menus" } })")
                       .Get<SceneLoading::SceneBundleLoader>();
    const Task<> unload = loader->UnloadScenesAsync();
    FrameLoop::RunFor(0.1);
    EXPECT_TRUE(unload.IsDone());
    ASSERT_EQ(scenes->Loaded().size(), 1u);
    EXPECT_EQ(scenes->Loaded()[0]->Address(), "Race");
}

TEST_F(SceneCommandTest, ARaceTakesAwayOnlyItsOwnSmallMap) {
    auto& services = Service::ServiceLocator::Current();
    const auto scenes = MakeShare<SceneLoading::SceneLoadingService>();
    services.RegisterOrReplace<SceneLoading::ISceneLoadingService>(scenes);
    services.RegisterOrReplace<Parties::IPartyService>(MakeShare<Parties::DefaultPartyService>());
    Object& first = Build(R"({ "name": "First", "GameplaySceneManager": {} })");
    // No scene is really loaded here, so the event that the managers wait for is raised by hand.
    scenes->OnLoadingComplete.Raise();
    Object& second = Build(R"({ "name": "Second", "GameplaySceneManager": {} })");
    scenes->OnLoadingComplete.Raise();
    // The first race goes while the second is already there, as when one follows another. The map
    // registered by then is the second's, and must stay until the second itself is destroyed.
    first.DestroyNow();
    EXPECT_TRUE(services.Has<IMinimapService>());
    second.DestroyNow();
    EXPECT_FALSE(services.Has<IMinimapService>());
}

}  // namespace
}  // namespace Orvane
