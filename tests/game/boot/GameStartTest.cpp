#include <set>

#include "engine/assets/Assets.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/TaskLoop.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/device/Device.h"
#include "game/boot/AppVersion.h"
#include "game/boot/loading_screen/LoadingScreen.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/ISaveLoadService.h"
#include "game/tables/economy/BalancingData.h"
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;

class GameStartTest : public EngineTest {
protected:
    // The path hangs on the working directory, so the tests have to run from the folder that holds
    // "content".
    GameStartTest() { Restart(std::filesystem::current_path() / "content"); }
    ~GameStartTest() override {
        Device::Current() = {};
        TakeProblems();  // each test looks at those that matter to it
    }

    static Cloud::Switches& TheCloud() { return Cloud::LocalBackend::Current().Switches(); }
    /// The cloud knows him, or the start would take him for a player who was deleted elsewhere.
    static void CompleteTutorial() {
        // The order matters: the record is saved while the new account is signed in, and the
        // sign-out then leaves it to the start under test to sign in again.
        const Cloud::Backend& cloud = Cloud::Backend::Current();
        const auto wait = [](Task<> task) { TaskLoop::Main().RunUntilDone(std::move(task)); };
        wait(cloud.Accounts->SignInAnonymously());
        wait(cloud.PlayerData->Save({{"GAME_STATE_SEASON", "{}"}}, Cloud::Access::Private));
        wait(cloud.Accounts->SignOut(false));
        // The local save must say the same as the cloud, that the tutorial is over, or the start
        // would lead there.
        Files::Write(DataFolder::Path() / "GameData.json",
                     R"({"CompletedOnboardingSteps":["ONBOARDING_COMPLETED"]})");
    }
    // Time is counted in physics steps, one for each frame, and not by the clock. The condition is
    // asked before each frame, so one that already holds costs none.
    bool RunUntil(const std::function<bool()>& isSo, double seconds = 20) {
        for (double passed = 0; passed < seconds; passed += Time::PhysicsStep) {
            if (isSo()) return true;
            Frame();
        }
        return false;
    }
    /// The tutorial's welcome, or Home.
    bool ReachesMenu() {
        // Waits in two stages, each with its own 20 seconds: first the scenes must exist, then the
        // loading service must have more than one of them loaded and all set up. The service is
        // looked up in each frame and may be null while the game is still starting.
        return RunUntil([] {
                   const bool hasScreen = Scenes::Find("Welcome") || Scenes::Find("Home");
                   return hasScreen && Scenes::Find("SystemScene");
               }) &&
               RunUntil([] {
                   const auto scenes =
                       ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
                   return scenes && scenes->Loaded().size() > 1 && scenes->AllSceneIsSetup();
               });
    }
    static ConnectivityRetryPopupDisplayer* OpenPopup() {
        return Scenes::FindFirst<ConnectivityRetryPopupDisplayer>();
    }
    // A problem counts once, however often the part occurs in it.
    int CountErrors(std::string_view part) {
        int count = 0;
        for (const std::string& problem : Problems)
            count += problem.find(part) != std::string::npos;
        return count;
    }
};

TEST_F(GameStartTest, ANewPlayerReachesTheTutorialOffline) {
    ASSERT_TRUE(ReachesMenu());
    EXPECT_TRUE(ServiceLocator::Current().Get<IRemoteDataService>()->IsOffline);
    EXPECT_FALSE(OpenPopup());
    EXPECT_GT(BalancingData::Get().attackDuration, 0);
    // Without its first letter the word matches both "Error" and "error".
    EXPECT_EQ(CountErrors("rror"), 0);
}

TEST_F(GameStartTest, ThreeFailedAttemptsAskThePlayerAndARetryBeginsAnew) {
    // Three failures use up the attempts of one start, so the popup opens after the third and the
    // retry meets a cloud that works.
    TheCloud().Of(Cloud::Call::Initialise).Failures = 3;
    ASSERT_TRUE(RunUntil([] { return OpenPopup() != nullptr; }));
    EXPECT_EQ(CountErrors("[BOOT] Sequence failed at attempt"), 3);
    // Exactly one listener: failed attempts must not leave theirs behind, or one tap on retry
    // would begin several starts.
    EXPECT_EQ(EventBus<ConnectivityRetryRequestEvent>::CountListeners(), 1u);
    OpenPopup()->Retry();
    EXPECT_TRUE(ReachesMenu());
    EXPECT_FALSE(OpenPopup());
}

TEST_F(GameStartTest, AfterTheTutorialThePlayerIsSignedIn) {
    const std::filesystem::path offlineProfile = DataFolder::Path() / "OfflineProfile";
    // The folder is made beforehand so that its removal by an online start can be seen.
    Files::CreateFolder(offlineProfile);
    CompleteTutorial();
    ASSERT_TRUE(ReachesMenu());
    EXPECT_TRUE(Cloud::Backend::Current().Accounts->IsSignedIn());
    EXPECT_FALSE(ServiceLocator::Current().Get<IRemoteDataService>()->IsOffline);
    EXPECT_FALSE(Files::Exists(offlineProfile));
}

TEST_F(GameStartTest, WhoeverDeclinesToTryAgainPlaysOffline) {
    CompleteTutorial();
    TheCloud().TurnsPlayersAway = true;
    TheCloud().Of(Cloud::Call::FetchConfig).Failures = 1;
    ASSERT_TRUE(RunUntil([] { return OpenPopup() != nullptr; }));
    // Closing the popup without Retry is how a player declines.
    OpenPopup()->GetObject().Destroy();
    EXPECT_TRUE(ReachesMenu());
    EXPECT_TRUE(ServiceLocator::Current().Get<IRemoteDataService>()->IsOffline);
    // The tables must be filled even though the fetch of the configuration failed.
    EXPECT_GT(BalancingData::Get().attackDuration, 0);
}

// The parameter tells whether the tutorial is completed: false starts as a new player offline,
// true as one who gets signed in.
class RestartsTest : public GameStartTest, public testing::WithParamInterface<bool> {};
INSTANTIATE_TEST_SUITE_P(OfflineAndOnline, RestartsTest, testing::Bool());

TEST_P(RestartsTest, OneAtAnyMomentOfAStartLeavesOneGame) {
    if (GetParam()) CompleteTutorial();
    // The save service is registered anew by each start, so its presence tells a begun game from
    // one that is being taken down.
    const auto hasBegun = [] {
        return ServiceLocator::Current().Has<LocalSave::ISaveLoadService>();
    };
    // Each round restarts one frame later than the round before, from 0 to 39 frames after the
    // save service appears, so that the reboot hits a different moment of the start.
    for (int frames = 0; frames < 40; ++frames) {
        SCOPED_TRACE(frames);
        ASSERT_TRUE(RunUntil(hasBegun));
        for (int i = 0; i < frames; ++i)
            Frame();
        Service::Reboot(Service::PendingSaves::Flush).Forget();
        // Nobody waits for the reboot itself. Without this line the next round could take the old
        // game's service for that of the new one.
        ASSERT_TRUE(RunUntil([&] { return !hasBegun(); }));
    }
    EXPECT_TRUE(ReachesMenu());
    std::set<std::string> scenes;
    for (const Share<Scene>& scene : Scenes::Open())
        EXPECT_TRUE(scenes.insert(scene->Name()).second) << scene->Name() << " is open twice";
    EXPECT_EQ(Scenes::FindAll<LoadingScreen>().size(), 1u);
    EXPECT_FALSE(OpenPopup());
}

TEST_P(RestartsTest, TwentyLeaveNothingBehind) {
    if (GetParam()) CompleteTutorial();
    // Takes all the counts as one array, so that a single comparison covers objects, listeners,
    // handlers and running tasks.
    const auto count = [] {
        std::size_t objects = 0;
        std::vector<Share<Scene>> scenes = Scenes::Open();
        // Objects that outlive scene changes are counted as well, since a leak could gather there.
        scenes.emplace_back(&Scenes::Surviving());
        const std::function<void(const Object&)> walk = [&](const Object& object) {
            ++objects;
            for (const Share<Object>& child : object.Children())
                walk(*child);
        };
        for (const Share<Scene>& scene : scenes)
            for (const Share<Object>& root : scene->Roots())
                walk(*root);
        return std::array{objects,
                          EventBus<ConnectivityRetryRequestEvent>::CountListeners(),
                          Localisation::LocaleSelected().CountHandlers(),
                          Scenes::Unloaded().CountHandlers(),
                          Cloud::Backend::Current().RemoteConfig->Fetched.CountHandlers(),
                          static_cast<std::size_t>(TaskFrame::CountRunning())};
    };
    constexpr double LongestTimer = 35;  // seconds: the limit of an attempt to start, and a little
    ASSERT_TRUE(ReachesMenu());
    // Timers of the first start have to run out before the first count. The same wait comes before
    // the second count, so both see the game equally at rest.
    FrameLoop::RunFor(LongestTimer);
    const auto before = count();
    const auto assets = static_cast<double>(Assets::CountLoaded());
    for (int i = 0; i < 20; ++i) {
        Service::Reboot(Service::PendingSaves::Flush).Forget();
        FrameLoop::RunFor(0.5);
        ASSERT_TRUE(ReachesMenu()) << i;
    }
    FrameLoop::RunFor(LongestTimer);
    EXPECT_EQ(count(), before);
    // Each start draws the weathers of the series anew, and has one to four pictures of them.
    EXPECT_NEAR(static_cast<double>(Assets::CountLoaded()), assets, 3);
}

TEST(AppVersionTest, VersionsCompareByTheirParts) {
    const auto parse = &AppVersion::Parse;
    EXPECT_LT(parse("1.1.9"), parse("1.2"));
    EXPECT_LT(parse("1.2"), parse("1.2.0"));
    // Parts compare as numbers, 9 before 10, where a comparison of text would put "1.2.10" first.
    EXPECT_LT(parse("1.2.9"), parse("1.2.10"));
    EXPECT_EQ(parse("1.2\n"), parse("1.2"));  // as editors write it
    for (const char* broken : {"", "1", "1.", "a.b", "1.2.3.4.5", "1.-2", "1. 2"})
        EXPECT_FALSE(parse(broken)) << broken;
}

}  // namespace
}  // namespace Orvane
