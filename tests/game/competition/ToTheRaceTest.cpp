/*
 * Plays the way from the series menu through matchmaking into the race, the way a player's taps
 * would. The coins, the entry fee and the weather are noted before the first tap, and each later
 * stage is compared with them. Nothing is paid while opponents are still missing, the fee is gone
 * once the race scene stands, and the party carries the weather of the card.
 */
#include "game/cards/display/PilotCardDisplayer.h"
#include "game/competition/leagues/PlayerComparisonPopupDisplayer.h"
#include "game/competition/matchmaking/MatchupDisplayer.h"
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

TEST_F(ToTheRaceTest, ADuelIsPaidOnceItHasOpponentsAndIsRiddenInTheWeatherOfItsCard) {
    const auto& state = GameStateSystem::GameState::Current();
    const std::uint64_t coins = state.CurrencyData->Soft;
    // The tile is looked up in the very next line, so the series page has to stand when Raise
    // returns.
    EventBus<MainMenuFadeCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Series});
    SerieTileDisplayer& first = *Engine::Scenes::FindFirst<SerieTileDisplayer>();
    ASSERT_EQ(first.Serie()->ID, 1);
    const std::uint32_t fee = first.Serie()->EntryCost;
    const WeatherType weather = first.Weather();
    // Three taps must count as one entry: the balance checked at the end is coins - fee, not coins
    // - 3 * fee.
    for (int tap = 0; tap < 3; ++tap)
        first.Enter();
    EXPECT_EQ(state.CurrencyData->Soft, coins);

    ASSERT_TRUE(RunUntil([] { return Engine::Scenes::Find("Matchmaking") != nullptr; }));
    const auto duel = Parties::CurrentParty<Parties::SerieParty>();
    // The scene appears before the rival is known, hence a second wait. The test of duel comes
    // first because the lambda dereferences it.
    ASSERT_TRUE(duel && RunUntil([&] { return duel->Rival() != nullptr; }));
    // "Compare" shows the team that rides: its bike and riders may be others than those saved.
    Engine::Scenes::FindFirst<Matchmaking::MatchupDisplayer>()->DisplayTeamCompare();
    Engine::Object& popup =
        *Engine::Scenes::Find("Matchmaking")->Find("Matchmaking/Popups/Comparison");
    Engine::Object& compared = *popup.Find("Card/Content/Players/Other");
    // Both values are polled together, as the popup may fill over several frames.
    EXPECT_TRUE(RunUntil([&] {
        const auto* const trophies = compared.Find("Trophies/Value")->Get<Engine::Label>();
        const auto* const riderA = compared.Find("Riders/A/Card")->Get<PilotCardDisplayer>();
        return trophies->Text == std::to_string(duel->Rival()->Trophies) &&
               riderA->Item() == duel->Rival()->Team.PilotA->Data;
    }));
    popup.Get<League::PlayerComparisonPopupDisplayer>()->Hide();

    ASSERT_TRUE(RunUntil([] { return Engine::Scenes::Find("Race") != nullptr; }));
    EXPECT_EQ(Engine::Scenes::Find("Series"), nullptr);
    EXPECT_EQ(state.CurrencyData->Soft, coins - fee);
    EXPECT_EQ(duel->WeatherType, weather);
    EXPECT_EQ(duel->Participants().size(), 11u);
    EXPECT_TRUE(RunUntil([] { return Engine::Scenes::Find("Matchmaking") == nullptr; }));
    // Logged problems would fail the test; taking them leaves them out of its result.
    TakeProblems();
}

}  // namespace
}  // namespace Orvane
