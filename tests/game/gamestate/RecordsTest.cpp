/*
 * Checks that a player's records are found again after a new start, once in the offline game and
 * once online. The one test changes several records, starts again through StartAnew() and compares
 * what GameState::Current() holds then. The state is fetched anew after the start instead of being
 * kept across it.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "game/gamestate/GameState.h"
#include "game/gamestate/onboarding/OnboardingUtils.h"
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
        // A new player is offline. To be online, the tutorial has to be completed first and the
        // game started once more.
        if (!GetParam().IsOnline) return;
        OnboardingUtils::CompleteAll();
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
    // A copy, as it has to outlast the start that loads the records again.
    const std::string name = GameState::Current().Player->Name;
    EXPECT_TRUE(GameState::Current().SeriesPlayerData->IsSerieUnlocked(1));
    EXPECT_EQ(GameState::Current().AllTeamsData->teamConfigs.size(), 3u);

    // Set before the spin is registered, but it must not come back: a loss counts as recent only
    // until the next start.
    GameState::Current().Stats->HasJustLost = true;
    GameState::Current().Stats->RegisterWheelSpin();
    GameState::Current().Buddies->BuddiesProgression = 4;
    // A field that is written directly has to be marked as changed by hand. The methods called
    // around it, such as RegisterWheelSpin() and AddSerieTrophies(), need no such mark.
    GameState::Current().Buddies->SetDirty();
    GameState::Current().SeriesPlayerData->AddSerieTrophies(1, 30, false);
    GameState::Current().RecentOpponentsData->SetDirty();
    GameState::Current().SeasonData->BoughtShopElement(7);
    StartAnew();

    const GameState& state = GameState::Current();
    EXPECT_EQ(state.Player->Name, name);
    EXPECT_EQ(state.Stats->WheelSpinned, 1u);
    EXPECT_FALSE(state.Stats->HasJustLost);
    EXPECT_EQ(state.Buddies->BuddiesProgression, 4u);
    EXPECT_EQ(state.SeriesPlayerData->GetTotalTrophies(), 30);
    EXPECT_EQ(state.SeasonData->GetBoughtAmount(7), 1u);
}

}  // namespace
}  // namespace Orvane::GameStateSystem
