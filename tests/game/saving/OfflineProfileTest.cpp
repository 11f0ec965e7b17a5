/*
 * Checks a profile store that keeps a JSON file for each key in the OfflineProfile folder. Start()
 * makes a store and runs its OnRegistered() to the end, so calling it again on the same folder
 * plays the next start of the game. Wait() drives the frames that the store's tasks need.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "game/records/PlayerData.h"
#include "game/saving/OfflineProfileService.h"
#include "support/EngineTest.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

class OfflineProfileTest : public EngineTest {
protected:
    static Share<OfflineProfileService> Start() {
        auto store = MakeShare<OfflineProfileService>();
        Wait(store->OnRegistered());
        return store;
    }
    template <class T>
    static T Wait(Task<T> task) {
        // The limit ends the loop for a task that never finishes. Result() passes on a failure,
        // which EXPECT_THROW below needs.
        for (int frame = 0; frame < 1000 && !task.IsDone(); ++frame)
            FrameLoop::RunFrame(Time::PhysicsStep);
        return task.Result();
    }

    std::filesystem::path _folder = DataFolder::Path() / "OfflineProfile";
    Share<OfflineProfileService> _store = Start();
};

TEST_F(OfflineProfileTest, KeepsAFileForEachKey) {
    const Share<PlayerData> player = MakeShare<PlayerData>();
    // The name is set after this call, so reading Ada back shows that the record is turned into
    // text later than SaveData() is called.
    _store->SaveData("PLAYER", player, true).Forget();
    player->Name = "Ada";  // in the same frame
    Wait(_store->SaveData("COUNT", 7));
    _store = Start();
    EXPECT_EQ(Wait(_store->LoadData<PlayerData>("PLAYER"))->Name, "Ada");
    // The store holds one profile, so the name of the other player makes no difference.
    EXPECT_EQ(Wait(_store->LoadPublicDataOfPlayer<int>("COUNT", "somebody")), 7);
    EXPECT_FALSE(Wait(_store->LoadData<int>("MISSING")));
    EXPECT_EQ(TakeProblems().size(), 1u);
    Wait(_store->DeleteAllData());
    EXPECT_FALSE(Files::Exists(_folder));
}

TEST_F(OfflineProfileTest, WhatCanNotBeReadIsSetAsideAndCountsAsMissing) {
    for (const char* text : {"oops", ""}) {
        Files::Write(_folder / "PLAYER.json", text);
        EXPECT_FALSE(Wait(_store->LoadData<PlayerData>("PLAYER"))) << text;
        EXPECT_EQ(TakeProblems().size(), 2u);
    }
}

TEST_F(OfflineProfileTest, TheNextStartFinishesWhatAStopLeftHalfDone) {
    Wait(_store->SaveData({{"COINS", 100}, {"CARDS", 0}}, false, false));
    // With this folder in the way COINS still reaches its file as 40, while CARDS fails and its
    // file keeps the 0.
    const std::filesystem::path inTheWay = _folder / "CARDS.json.new";
    Files::CreateFolder(inTheWay);
    _store->SaveData("COINS", 40).IgnoreFailure();
    EXPECT_THROW(Wait(_store->SaveData("CARDS", 1)), Error);
    EXPECT_EQ(Files::Read(_folder / "COINS.json"), "40");
    EXPECT_EQ(Files::Read(_folder / "CARDS.json"), "0");

    Files::DeleteFolder(inTheWay);
    const auto next = Start();
    // The file still says 0, so the 1 comes from what the failed save left behind for the next
    // start.
    EXPECT_EQ(Wait(next->LoadData<int>("CARDS")), 1);
    Wait(next->ForceSave());
    Frame();
    EXPECT_EQ(Files::Read(_folder / "CARDS.json"), "1");
    // Just the two value files remain; what carried the unfinished save is gone.
    EXPECT_EQ(Files::List(_folder).size(), 2u);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
