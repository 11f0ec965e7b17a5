#include "engine/base/TaskLoop.h"
#include "engine/cloud/Backend.h"
#include "game/records/AllTeamsData.h"
#include "game/records/BuddiesData.h"
#include "game/records/CurrencyData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/Edit.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/Keys.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/records/saving/AESEncrypter.h"
#include "game/records/saving/AwayProfileService.h"
#include "game/records/saving/CloudProfileService.h"
#include "game/records/saving/GameStateBackup.h"
#include "game/records/saving/IGameStateService.h"
#include "game/records/saving/YearOfRacing.h"
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"
#include "support/GameTest.h"

namespace Orvane::GameStateSystem {
namespace {

using namespace Engine;

struct Store {
    const char* Name;
    bool IsOnline;
};
class RecordsTest : public GameTest, public testing::WithParamInterface<Store> {
protected:
    RecordsTest() {
        if (!GetParam().IsOnline) return;
        Wait(Script::PlayLine("finish-tutorial"));
        StartAnew();
    }
    void StartAnew() {
        StartAgain();
        ReachMenu();
        TakeProblems();  // a new player's records aren't there yet
    }
};
INSTANTIATE_TEST_SUITE_P(, RecordsTest,
                         testing::Values(Store{"Offline", false}, Store{"Online", true}),
                         [](const auto& info) { return std::string(info.param.Name); });

TEST_P(RecordsTest, ANewPlayerHasAllRecordsAndFindsThemAgain) {
    const std::string name = Record<PlayerData>().Name;
    EXPECT_TRUE(Record<SeriesPlayerData>().IsSerieUnlocked(1));
    EXPECT_EQ(Record<AllTeamsData>().teamConfigs.size(), 3u);

    Writable<StatsData>().HasJustLost = true;
    Edit<StatsData>()->RegisterWheelSpin();
    Writable<BuddiesData>().BuddiesProgression = 4;
    Record<BuddiesData>().SetDirty();
    Edit<SeriesPlayerData>()->AddSerieTrophies(1, 30, false);
    Record<RecentOpponentsData>().SetDirty();
    Edit<CurrentSeasonData>()->BoughtShopElement(7);
    Writable<AllTeamsData>().teamConfigs[2].bike_ID = 5;
    Record<AllTeamsData>().SetDirty();
    StartAnew();

    const GameState& state = GameState::Current();
    EXPECT_EQ(state.Player->Name, name);
    EXPECT_EQ(state.Stats->WheelSpinned, 1u);
    EXPECT_FALSE(state.Stats->HasJustLost);
    EXPECT_EQ(state.Buddies->BuddiesProgression, 4u);
    EXPECT_EQ(state.SeriesPlayerData->GetTotalTrophies(), 30);
    EXPECT_EQ(state.SeasonData->GetBoughtAmount(7), 1u);
    EXPECT_EQ(state.AllTeamsData->teamConfigs[2].bike_ID, 5);
}

/// After a year, in the cloud and with a backup.
class BackupTest : public GameTest {
protected:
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
    static void Damage(std::string_view key) {
        Engine::TaskLoop::Main().RunUntilDone(Cloud::Backend::Current().PlayerData->Save(
            {{std::string(key), "[1]"}}, Cloud::Access::Private));
    }
};

TEST_F(BackupTest, StepsInForRecordsThatTheCloudGivesBroken) {
    const std::size_t cards = Record<Inventory>().Data->Items.size();
    Damage(Keys::GAME_STATE_CURRENCY);
    for (const char* start : {"from the backup", "from the cloud again"}) {
        SCOPED_TRACE(start);
        StartAgain();
        ReachMenu();
        EXPECT_EQ(Record<CurrencyData>().Soft, 77u);
        EXPECT_EQ(Record<Inventory>().Data->Items.size(), cards);
    }
    TakeProblems();
}

TEST_F(BackupTest, WithoutOneThePlayerMayTryAgainToFindHisCards) {
    const Share<const InventoryData> cards = Record<Inventory>().Data;
    const std::string saved = ToJson(*cards);
    const auto setCards = [](std::string json) {
        Engine::TaskLoop::Main().RunUntilDone(Cloud::Backend::Current().PlayerData->Save(
            {.Private = {{std::string(Keys::GAME_STATE_INVENTORY), std::move(json)}}}));
    };
    setCards(R"({"Items":[]})");
    Files::Delete(Application::Options().DataFolder / "b.json");
    StartAgain();
    const auto popup = [] { return Scenes::FindFirst<ConnectivityRetryPopupDisplayer>(); };
    ASSERT_TRUE(RunUntil([&] { return popup() != nullptr; }));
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
    const StartOptions options = Application::Options();
    Application::End();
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
    const auto money = MakeShare<CurrencyData>(*Wait(away->LoadData<CurrencyData>(key)));
    EXPECT_EQ(money->Soft, 77u);
    money->Soft = 90;
    Wait(away->SaveData(key, money));
    Wait(away->OnUnregistered());

    const auto later = MakeShare<CloudProfileService>();
    Wait(later->OnRegistered());
    EXPECT_EQ(Wait(later->LoadData<CurrencyData>(key))->Soft, 90u);
}

TEST(AESEncrypterTest, OnlyItsPasswordOpensAText) {
    const LocalSave::AESEncrypter encrypter("twelve chars\u00e9");
    for (const std::string text : {"", "coins", "a text of more than one block, with \u00fc"}) {
        const LocalSave::AESEncryptedText first = encrypter.Encrypt(text);
        const LocalSave::AESEncryptedText second = encrypter.Encrypt(text);
        EXPECT_NE(first.EncryptedText, second.EncryptedText);
        EXPECT_EQ(encrypter.Decrypt(first), text);
        EXPECT_THROW(
            encrypter.Decrypt({.EncryptedText = first.EncryptedText.substr(1), .IV = first.IV}),
            Error);
    }
}

}  // namespace
}  // namespace Orvane::GameStateSystem
