/*
 * Plays what a device does when the cloud no longer knows its player, has lost his records, can't
 * be read, or meets somebody else. The fixture starts the game as the player "rich", saves and
 * lets the backup b.json follow. The tests then change the cloud's database through a connection
 * of their own, usually start again, and look at two signs: whether the tutorial runs and whether
 * b.json is still there. Only a real deletion may cost the device its backup.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Database.h"
#include "engine/cloud/local/LocalBackend.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/ConnectivityRetryRequestEvent.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/PlayerDeletion.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// This device has the game of a player whom the cloud forgets, most often by way of another
/// device.
class PlayerDeletionTest : public GameTest, public Owner {
protected:
    // The save has to come before the three seconds, or there would be no b.json to keep or to
    // lose. The id is noted while the player is signed in, as a test may take his credentials away
    // later.
    PlayerDeletionTest() : GameTest({.Player = "rich"}) {
        Wait(Get<GameStateSystem::IGameStateService>()->GlobalSave());
        FrameLoop::RunFor(3);  // the backup follows
        _player = Cloud::Backend::Current().Accounts->PlayerId();
    }

    void DeletePlayer() { _store.Run("DELETE FROM accounts WHERE player_id = ?", _player); }
    // The account stays and just its items go, so the player still exists but has nothing in the
    // cloud. Items refer to the account's internal id, hence the inner query by player id.
    void DeleteRecords() {
        _store.Run(
            "DELETE FROM items WHERE account = (SELECT id FROM accounts WHERE player_id = ?)",
            _player);
    }
    static bool Has(const char* file) { return Files::Exists(DataFolder::Path() / file); }
    void BeginAgain() {
        StartAgain();
        ReachMenu();
        TakeProblems();
    }

    // Members are built after the GameTest base, so the game has been started by the time this
    // second connection is opened.
    Cloud::Database _store{DataFolder::Path() / "Cloud/Store.db"};
    std::string _player;
};

TEST_F(PlayerDeletionTest, HeBeginsAnewHereTooAtTheNextStart) {
    ASSERT_TRUE(Has("b.json"));
    DeletePlayer();
    BeginAgain();
    EXPECT_TRUE(OnboardingUtils::IsInTutorial());
    EXPECT_FALSE(Has("b.json"));
}

TEST_F(PlayerDeletionTest, ARunningGameAsksForARestartWhenItCanNotSaveAnyMore) {
    int asked = 0;
    EventBus<ConnectivityRetryRequestEvent>::Register(
        *this, [&](const ConnectivityRetryRequestEvent& request) {
            EXPECT_EQ(request.TitleKey, "ErrorMessage.AuthFailedTitle");
            ++asked;
            // Stands for the player who agrees to the restart; the game waits for this answer.
            request.Answer->Completion.Settle(true);
        });
    DeletePlayer();
    // A changed record makes a save due, and that save is how the running game learns that its
    // account is gone.
    Record<CurrencyData>().SetDirty();
    EXPECT_TRUE(RunUntil([] { return Scenes::Find("Welcome") != nullptr; }));
    // One question is enough, however many saves fail before the restart.
    EXPECT_EQ(asked, 1);
    EXPECT_TRUE(OnboardingUtils::IsInTutorial());
    ReachMenu();
    TakeProblems();
}

TEST_F(PlayerDeletionTest, WhoDeletesHimselfHearsNothingOfSavesThatFail) {
    int asked = 0;
    const auto listen = [&] {  // a restart ends it
        EventBus<ConnectivityRetryRequestEvent>::Register(
            *this, [&](const ConnectivityRetryRequestEvent& request) {
                ++asked;
                request.Answer->Completion.Settle(false);
            });
    };
    listen();
    // The slow call stretches the deletion, so that a save can come due while it is still running.
    Cloud::LocalBackend::Current().Switches().Of(Cloud::Call::DeleteAccount) = {
        .ShortestDelay = 3, .LongestDelay = 3};  // s
    const Task<> deletion = GameStateSystem::PlayerDeletion::Begin();
    // The missing credentials are the sign that the deletion is under way. From here on a save
    // can't succeed, and its failure has to stay unheard.
    RunUntil([] { return !Has("CloudCredentials"); });
    Record<CurrencyData>().SetDirty();
    EXPECT_TRUE(RunUntil([&] { return deletion.IsDone(); }));
    EXPECT_EQ(asked, 0);
    listen();
    FrameLoop::RunFor(15);  // who was asked once, was asked again after 10
    EXPECT_EQ(asked, 0);
    TakeProblems();
}

TEST_F(PlayerDeletionTest, WhatThisDeviceHasOfALivingPlayerComesBack) {
    // With the account alive, missing records count as a loss and not as a wish: the name comes
    // back from what the device kept.
    DeleteRecords();
    BeginAgain();
    EXPECT_FALSE(OnboardingUtils::IsInTutorial());
    EXPECT_EQ(Record<PlayerData>().Name, "Wolfenbrock-Maximilian");
}

TEST_F(PlayerDeletionTest, AFailedLoadIsNoDeletion) {
    DeletePlayer();
    // The player really is gone, but with loads set to fail this often the device can't find out.
    // Failing to load must not be taken for having no player, so the backup stays. The file is
    // written before StartAgain() for the new start to read it.
    Files::Write(DataFolder::Path() / "settings.json",
                 R"({"Cloud":{"Misbehaviour":{"LoadData":{"Failures":1000}}}})");
    StartAgain();
    FrameLoop::RunFor(20);
    EXPECT_FALSE(OnboardingUtils::IsInTutorial());
    EXPECT_TRUE(Has("b.json"));
    TakeProblems();
}

TEST_F(PlayerDeletionTest, SomebodyElseBeginsAnewAndTheFirstOnesSavesStay) {
    // Without credentials the next start signs in as a new player. He gets the tutorial, while
    // b.json still belongs to the first one and is kept.
    Files::Delete(DataFolder::Path() / "CloudCredentials");
    BeginAgain();
    EXPECT_TRUE(OnboardingUtils::IsInTutorial());
    EXPECT_TRUE(Has("b.json"));

    // He gets none of the first one's settings when his own are damaged.
    Edit<PlayerData>()->Name = "Ada";
    // Gives the new name time to be saved before the application ends.
    FrameLoop::RunFor(1);
    // A copy taken while the application runs, since Start() needs the options after End().
    const StartOptions options = Application::Options();
    Application::End();
    // Written between End() and Start(), when no running service can replace the damaged file with
    // a good one.
    Files::Write(DataFolder::Path() / "GameData.json", "{");
    Application::Start(options);
    ReachMenu();
    TakeProblems();
    EXPECT_TRUE(OnboardingUtils::IsInTutorial());
    EXPECT_EQ(Record<PlayerData>().Name, "Ada");
}

}  // namespace
}  // namespace Orvane
