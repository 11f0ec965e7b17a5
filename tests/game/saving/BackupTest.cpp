/*
 * Checks which source a starting game trusts for each record: the cloud, the backup on the device
 * or the player's own retry. The fixture saves a year of play with a few known values, such as 77
 * coins. Each test then damages one source, mostly starts the game again, and looks whether those
 * values are back. Reaching the menu is part of the check, since a broken record must not stop the
 * start.
 */
#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/LocalData.h"
#include "game/records/StatsData.h"
#include "game/saving/AwayProfileService.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/GameStateBackup.h"
#include "game/trials/YearOfRacing.h"
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"
#include "support/GameTest.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

/// After a year, in the cloud and with a backup.
class BackupTest : public GameTest {
protected:
    // The tutorial is finished and the game started again before the records are filled. The save
    // at the end brings the known values to the cloud, and the tests build on it.
    BackupTest() {
        Wait(Script::PlayLine("finish-tutorial"));
        StartAgain();
        ReachMenu();
        AddYearOfRacing(GameState::Current());
        Writable<CurrencyData>().Soft = 77;
        Writable<StatsData>().BoosterOpened = 50;
        Wait(Get<IGameStateService>()->GlobalSave());
        TakeProblems();
    }
    // Overwrites one record in the cloud behind the game's back. The default is valid JSON but a
    // list, which does not fit a record.
    static void Damage(std::string_view key, std::string json = "[1]") {
        Engine::TaskLoop::Main().RunUntilDone(Cloud::Backend::Current().PlayerData->Save(
            {{std::string(key), std::move(json)}}, Cloud::Access::Private));
    }
};

TEST_F(BackupTest, StepsInForRecordsThatTheCloudGivesBroken) {
    const std::size_t cards = Record<Inventory>().Data->Items.size();
    Damage(Keys::GAME_STATE_CURRENCY);
    // The first start must not just use the backup but also mend the record in the cloud, so that
    // the second start reads it whole.
    for (const char* start : {"from the backup", "from the cloud again"}) {
        SCOPED_TRACE(start);
        StartAgain();
        ReachMenu();
        EXPECT_EQ(Record<CurrencyData>().Soft, 77u);
        EXPECT_EQ(Record<Inventory>().Data->Items.size(), cards);
    }
    TakeProblems();
}

TEST_F(BackupTest, DoesNotStepInForWhatOnlyANewerVersionKnows) {
    Damage(Keys::GAME_STATE_DAILY_DATA,
           R"({"AdSeriesUnlocks":3,"WheelReward":{"Type":"OF A NEWER GAME"}})");
    Damage(Keys::GAME_STATE_CHALLENGES,
           R"({"ChallengesProgress":{"OF A NEWER GAME":{"1":3},"Season":{"4":2}}})");
    StartAgain();
    ReachMenu();
    // The 3 here and the 2 below come from the changed cloud records. Unknown kinds are left out
    // one by one, and the rest of the record still counts.
    EXPECT_EQ(Record<DailyData>().AdSeriesUnlocks, 3u);
    const auto& challenges = Record<ChallengesGameStateData>();
    EXPECT_EQ(challenges.GetChallengeProgress(4, Challenges::ChallengeType::Season), 2u);
    TakeProblems();
}

TEST_F(BackupTest, WithoutOneThePlayerMayTryAgainToFindHisCards) {
    // Holding this share keeps the old cards for the last comparison, although the game and its
    // records are replaced in between.
    const Share<const InventoryData> cards = Record<Inventory>().Data;
    const std::string saved = ToJson(*cards);
    const auto setCards = [](std::string json) {
        Engine::TaskLoop::Main().RunUntilDone(Cloud::Backend::Current().PlayerData->Save(
            {.Private = {{std::string(Keys::GAME_STATE_INVENTORY), std::move(json)}}}));
    };
    setCards(R"({"Items":[]})");
    // With the backup still there, it could step in for the empty inventory and the player would
    // not be asked.
    Files::Delete(Application::Options().DataFolder / "b.json");
    StartAgain();
    const auto popup = [] { return Scenes::FindFirst<ConnectivityRetryPopupDisplayer>(); };
    ASSERT_TRUE(RunUntil([&] { return popup() != nullptr; }));
    // The cards must be back in the cloud before the retry, which loads them again.
    setCards(saved);
    popup()->Retry();
    ReachMenu();
    EXPECT_EQ(Record<Inventory>().Data->Items.size(), cards->Items.size());
    TakeProblems();
}

TEST_F(BackupTest, StepsInForBrokenSettings) {
    Writable<LocalData>().CurrentLanguage = 3;
    Wait(Get<IGameStateService>()->GlobalSave());
    Wait(LocalSave::SaveGameStateBackup(GameState::Current()));
    // The options are copied before the game ends, because the new start needs the same data
    // folder.
    const StartOptions options = Application::Options();
    Application::End();
    // A text cut off in the middle, written while no game runs that could save its own settings
    // over it.
    Files::Write(options.DataFolder / "GameData.json", "{ \"CurrentLanguage\": ");
    Application::Start(options);
    ReachMenu();
    EXPECT_TRUE(Scenes::Find("Home"));
    EXPECT_EQ(Record<LocalData>().CurrentLanguage, 3);
    EXPECT_EQ(Record<CurrencyData>().Soft, 77u);
    TakeProblems();
}

TEST_F(BackupTest, LetsThePlayerGoOnWithoutASignIn) {
    const std::string key(Keys::GAME_STATE_CURRENCY);
    const auto away = MakeShare<AwayProfileService>();
    Wait(away->OnRegistered());
    // Works on a copy, so that the change reaches the profile through SaveData and in no other
    // way.
    const auto money = MakeShare<CurrencyData>(*Wait(away->LoadData<CurrencyData>(key)));
    EXPECT_EQ(money->Soft, 77u);
    money->Soft = 90;
    Wait(away->SaveData(key, money));
    Wait(away->OnUnregistered());

    const auto later = MakeShare<CloudProfileService>();
    Wait(later->OnRegistered());
    // The 90 was saved without a sign-in. Registering the cloud profile must bring it over before
    // the first load, or the 77 in the cloud would win.
    EXPECT_EQ(Wait(later->LoadData<CurrencyData>(key))->Soft, 90u);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
