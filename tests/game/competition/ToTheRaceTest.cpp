#include "game/competition/series/SerieTileDisplayer.h"
#include "game/core/events/EventBus.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/parties/SerieParty.h"
#include "game/records/CurrencyData.h"
#include "game/records/GameState.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class ToTheRaceTest : public GameTest {
protected:
    ToTheRaceTest() : GameTest({.Player = "mid-game"}) {}
};

TEST_F(ToTheRaceTest, FromTheSeriesPageADuelIsPaidOnceAndLoadsItsRace) {
    const auto& state = GameStateSystem::GameState::Current();
    const std::uint64_t coins = state.CurrencyData->Soft;
    EventBus<MainMenuFadeCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Series});
    SerieTileDisplayer& first = *Engine::Scenes::FindFirst<SerieTileDisplayer>();
    ASSERT_EQ(first.Serie()->ID, 1);
    for (int tap = 0; tap < 3; ++tap)
        first.Enter();
    EXPECT_EQ(state.CurrencyData->Soft, coins - first.Serie()->EntryCost);

    ASSERT_TRUE(RunUntil([] { return Engine::Scenes::Find("Matchmaking") != nullptr; }));
    ASSERT_TRUE(RunUntil([] { return Engine::Scenes::Find("Race") != nullptr; }));
    EXPECT_EQ(Engine::Scenes::Find("Series"), nullptr);
    const auto duel = Parties::CurrentParty<Parties::SerieParty>();
    ASSERT_TRUE(duel && duel->Rival());
    EXPECT_EQ(duel->Participants().size(), 11u);
    EXPECT_TRUE(RunUntil([] { return Engine::Scenes::Find("Matchmaking") == nullptr; }));
    TakeProblems();
}

}  // namespace
}  // namespace Orvane
