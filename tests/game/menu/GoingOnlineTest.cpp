/*
 * Checks how the game of the tutorial becomes an online game: CompleteOnboarding() signs the
 * player in, saves his records to the cloud and, if an older game of his is found there, asks
 * which one to keep. LocalBackend plays the cloud, and its switches make chosen calls slow or let
 * them fail; LocalGamesPlatform plays the device's sign-in. A test first prepares these and
 * perhaps an older game, then completes the tutorial or looks for that game by hand, and runs
 * frames until IsOnline() holds or the question appears.
 */
#include "engine/base/Error.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/core/online/IRemoteDataService.h"
#include "game/menu/hub/MainMenuBikeChangedEvent.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/PlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/records/social/IFriendService.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// A new player, for whom the tutorial is over already.
class GoingOnlineTest : public GameTest, public Owner {
protected:
    GoingOnlineTest() : GameTest({.Player = std::string(NewPlayer)}) {
        // Answers each request to try again with yes, as a player would by tapping, and counts it.
        // Without an answer, a failed attempt would have nobody to start the next one.
        EventBus<ConnectivityRetryRequestEvent>::Register(
            *this, [this](const ConnectivityRetryRequestEvent& request) {
                ++Retries;
                request.Answer->Completion.Settle(true);
            });
        // "New" marks this game; the older ones are called "Old", so a name is enough to tell
        // which game was kept.
        Writable<PlayerData>().Name = "New";
        Writable<StatsData>().HasJustLost = true;
    }

    static Cloud::Backend& Own() { return Cloud::Backend::Current(); }
    /// The games platform knows who uses this device.
    static void SignInOnPlatform() {
        // The platform is given the backend's own codes, so that the backend can recognise the
        // user who signs in through it.
        Cloud::IGamesPlatform::Current() = MakeShare<Cloud::LocalGamesPlatform>(
            Cloud::LocalPlatformUser{Cloud::PlatformSignIn::Success, "", "rider"},
            Cloud::LocalBackend::Current().Codes());
    }
    /// On another device, with these cards; the device's user on the platform is the same.
    void PlayBefore(const std::string& player) {
        // Signs in as the platform's user, saves that account's cards and player under both kinds
        // of access, and signs out again. The test's own game then starts without an account and
        // has to find this one by itself.
        SignInOnPlatform();
        Wait(AuthSystem::TryAuth(true));
        for (const Cloud::Access access : {Cloud::Access::Private, Cloud::Access::Public})
            Wait(Own().PlayerData->Save(
                {{std::string(Keys::GAME_STATE_INVENTORY), R"({"Items":[{"ID":4097,"Level":3}]})"},
                 {std::string(Keys::GAME_STATE_PLAYER), player}},
                access));
        Wait(Own().Accounts->SignOut(false));
    }
    std::string SavedName() {
        // Asks the cloud and not the running game, so it shows what was really saved; the name is
        // empty if there is no save.
        const auto saved = Wait(
            Own().PlayerData->Load({std::string(Keys::GAME_STATE_PLAYER)}, Cloud::Access::Private));
        const Cloud::Item* item = saved.Find(std::string(Keys::GAME_STATE_PLAYER));
        return item ? FromJson<GameStateSystem::PlayerData>(item->Json(), "a player").Name : "";
    }
    // This turns true only at the end of the way online. The data service's IsOffline changes
    // earlier, which some tests use to catch the game halfway.
    static bool IsOnline() { return !OnboardingUtils::UsingOffline(); }

    int Retries = 0;
};

TEST_F(GoingOnlineTest, TheTutorialsGameIsSavedOnline) {
    // Remembered before the change, as this bike has to be in the collection afterwards.
    const auto bike = MainMenuBikeChangedEvent::BikeOfPlayer();
    int completed = 0;
    EventBus<OnboardingCompletedEvent>::Register(*this, [&] { ++completed; });
    OnboardingUtils::CompleteOnboarding();
    OnboardingUtils::CompleteOnboarding();  // a second tap
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    FrameLoop::RunFor(1);
    EXPECT_EQ(completed, 1);
    EXPECT_FALSE(Get<IRemoteDataService>()->IsOffline);
    EXPECT_TRUE(Get<Friends::IFriendService>()->GetFriends()) << "friends needn't wait for a start";
    // The constructor set this to true; the loss from the tutorial isn't taken along.
    EXPECT_FALSE(Record<StatsData>().HasJustLost);
    StartAgain();
    ASSERT_TRUE(RunUntil([] { return Scenes::Find("Home") != nullptr; }));
    EXPECT_EQ(Record<PlayerData>().Name, "New");
    EXPECT_TRUE(Record<Inventory>().HasItem(*bike)) << "on which he has won";
    TakeProblems();
}

TEST_F(GoingOnlineTest, WhatARestartInterruptsLeavesTheNextGameAlone) {
    auto& fetch = Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::FetchConfig);
    // The tables take 30 seconds, so the restart below falls into the middle of the change: the
    // service is online already, the game isn't yet.
    fetch = {.ShortestDelay = 30, .LongestDelay = 30};
    OnboardingUtils::CompleteOnboarding();
    ASSERT_TRUE(RunUntil([] { return !Get<IRemoteDataService>()->IsOffline; }));
    Wait(Script::PlayLine("restart"));
    ReachMenu();
    // 31 seconds outlast the delay of 30, so the answer to the first game's request arrives in the
    // second game. It must not take that game online.
    FrameLoop::RunFor(31);  // the last game's tables come
    EXPECT_TRUE(Get<IRemoteDataService>()->IsOffline);
    EXPECT_FALSE(IsOnline());
    TakeProblems();
}

TEST_F(GoingOnlineTest, AFailureLeavesTheGameOfflineUntilItWorks) {
    // The first save fails and the next one works, so a single retry is enough.
    Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::SaveData).Failures = 1;
    bool wasOffline = false;
    // Joins the constructor's handler, which goes on counting and answering. It notes the state at
    // the moment of the request: by then the service must be offline again.
    EventBus<ConnectivityRetryRequestEvent>::Register(
        *this, [&] { wasOffline = Get<IRemoteDataService>()->IsOffline; });
    OnboardingUtils::CompleteOnboarding();
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    EXPECT_EQ(Retries, 1);
    EXPECT_TRUE(wasOffline);
    TakeProblems();
}

TEST_F(GoingOnlineTest, APlatformThatTheCloudRefusesKeepsNobodyOffline) {
    SignInOnPlatform();
    // Enough failures that no attempt through the platform succeeds. The player still gets online,
    // and without being asked to try again.
    Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::SignInWithPlatform).Failures = 100;
    OnboardingUtils::CompleteOnboarding();
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    EXPECT_EQ(Retries, 0);
}

TEST_F(GoingOnlineTest, WhomTheCloudFailsToSignInMayLookForHisOlderGameAgain) {
    PlayBefore(R"({"Name":"Old"})");
    Wait(Own().Accounts->SignOut(true));  // this is another device
    Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::SignInWithPlatform).Failures = 1;
    // The first look fails and says so in a toast; the second one, after the single failure is
    // used up, finds the older game and offers it.
    for (const char* line : {"tap OlderGame/Look", "find Messages/Toast", "tap OlderGame/Look",
                             "find OlderGame/Card/Buttons/TakeBack"})
        EXPECT_NO_THROW(Wait(Script::PlayLine(line))) << line;
    TakeProblems();
}

TEST_F(GoingOnlineTest, WhoRidesWhileHisOlderGameIsLookedForGetsToTheFlag) {
    SignInOnPlatform();
    auto& fetch = Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::FetchConfig);
    // The slow tables leave a gap in which the search has already switched the service to online
    // while the tutorial is still being ridden.
    fetch = {.ShortestDelay = 10, .LongestDelay = 10};
    Wait(Script::PlayLine("tap OlderGame/Look"));
    ASSERT_TRUE(RunUntil([] { return !Get<IRemoteDataService>()->IsOffline; }));
    // The search must not end the tutorial early: its lap still has to count.
    EXPECT_GT(OnboardingData::Get().LapNumber, 0);
}

TEST_F(GoingOnlineTest, ASearchThatOutlastsTheTutorialAsksNobody) {
    SignInOnPlatform();
    auto& load = Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::LoadData);
    load = {.ShortestDelay = 60, .LongestDelay = 60};
    Wait(Script::PlayLine("tap OlderGame/Look"));
    // Gives the search time to send its request with the long delay. Only then is the switch
    // cleared, so that the loads of the tutorial's end are quick.
    FrameLoop::RunFor(1);
    load = {};
    // The older search must not raise the question any more, so the event itself is the failure.
    EventBus<AccountRecoveryPopupEvent>::Register(*this, [] { ADD_FAILURE(); });
    OnboardingUtils::CompleteOnboarding();
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    // Outlasts the 60 seconds of the delayed request. Its late answer must not take the service
    // offline either.
    FrameLoop::RunFor(61);
    EXPECT_FALSE(Get<IRemoteDataService>()->IsOffline);
    TakeProblems();
}

TEST_F(GoingOnlineTest, AnOlderGameComesBackWhenThePlayerWantsIt) {
    PlayBefore(R"({"Name":"Old"})");
    OnboardingUtils::CompleteOnboarding();
    ASSERT_NO_THROW(Wait(Script::Find("OlderGame/Card/Buttons/TakeBack")));
    // As long as the question is open, the older save must stay untouched.
    EXPECT_EQ(SavedName(), "Old");
    Wait(Script::PlayLine("tap OlderGame/Card/Buttons/TakeBack"));
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    ASSERT_TRUE(RunUntil([] { return Scenes::Find("Home") != nullptr; }));
    EXPECT_EQ(Record<PlayerData>().Name, "Old");
    TakeProblems();
}

TEST_F(GoingOnlineTest, OrTheNewOneReplacesIt) {
    PlayBefore(R"({"Name":"Old"})");
    OnboardingUtils::CompleteOnboarding();
    Wait(Script::PlayLine("tap OlderGame/Card/Buttons/KeepNew"));
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    // After KeepNew the new game has taken the older one's place in the cloud.
    EXPECT_EQ(SavedName(), "New");
}

TEST_F(GoingOnlineTest, WhoLeavesTheQuestionOpenIsAskedAgain) {
    PlayBefore(R"({"Name":"Old"})");
    OnboardingUtils::CompleteOnboarding();
    ASSERT_NO_THROW(Wait(Script::Find("OlderGame/Card/Buttons/KeepNew")));
    // Starts again without an answer. The game must still be offline then, and completing the
    // tutorial once more must bring the same question, with the older save still there.
    StartAgain();
    ReachMenu();
    EXPECT_FALSE(IsOnline());
    TakeProblems();
    SignInOnPlatform();
    OnboardingUtils::CompleteOnboarding();
    ASSERT_NO_THROW(Wait(Script::Find("OlderGame/Card/Buttons/TakeBack")));
    EXPECT_EQ(SavedName(), "Old");
}

TEST_F(GoingOnlineTest, NobodyIsAskedAboutHisOwnGame) {
    // The save in the cloud has another name but the same JoinedDate as the running game. That
    // marks it as the same game from before a stop, so it is overwritten without a question.
    PlayBefore(fmt::format(R"({{"Name":"Before a stop","JoinedDate":"{}"}})",
                           Record<PlayerData>().JoinedDate));
    EventBus<AccountRecoveryPopupEvent>::Register(*this, [] { ADD_FAILURE(); });
    OnboardingUtils::CompleteOnboarding();
    EXPECT_TRUE(RunUntil([] { return IsOnline(); }));
    EXPECT_EQ(SavedName(), "New");
}

}  // namespace
}  // namespace Orvane
