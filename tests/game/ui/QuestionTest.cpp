/*
 * Asks two questions in a running menu and starts a booster delivery behind them. The count of
 * category events tells whether the delivery has opened a page: it stays at 0 while the popup is
 * open and is 1 a frame after the answer.
 */
#include "game/core/events/EventBus.h"
#include "game/records/inventory/IBoosterDeliveryService.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/popups/QuestionPopup.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

class QuestionTest : public GameTest, public Engine::Owner {
protected:
    QuestionTest() : GameTest({.Player = "rich"}) {}
};

TEST_F(QuestionTest, HasOneAnswerAndPacksWaitForIt) {
    int openedPages = 0;
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, [&] { ++openedPages; });
    QuestionPopup& popup = *Engine::Scenes::FindFirst<QuestionPopup>();
    // Both are asked before a frame runs and share one popup, so the second ends the first with
    // false.
    const Engine::Task<bool> first = Ask({.Title = "A"});
    const Engine::Task<bool> second = Ask({.Title = "B"});
    const auto packs = Get<Boosters::IBoosterDeliveryService>();
    packs->EnqueueStarterBooster();
    packs->StartDeliveryProcessIfNeeded();
    Frame();
    EXPECT_TRUE(first.IsDone() && !first.Result()) << "another question took its place";
    EXPECT_TRUE(popup.IsOpen() && !second.IsDone());
    EXPECT_EQ(openedPages, 0);
    popup.Confirm();
    Frame();
    EXPECT_TRUE(second.IsDone() && second.Result());
    EXPECT_FALSE(popup.IsOpen());
    EXPECT_EQ(openedPages, 1);
}

}  // namespace
}  // namespace Orvane
