/*
 * Drives the pack opening page in a running game. A test queues a pack through the delivery
 * service, starts the delivery and then taps the sequencer forward, since the page only turns up
 * once a delivery has begun. Progress is read in three places: the count label on the page, the
 * sequencer's state, and the waiting boosters in the inventory record. The summary test at the end
 * needs no game and only checks the grid computed for a number of cards.
 */
#include <thread>

#include "engine/input/Touches.h"
#include "game/cards/packs/BoosterDeliverySceneManager.h"
#include "game/core/events/EventBus.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "support/GameTest.h"

namespace Orvane::Boosters {
namespace {

using namespace Engine;

class PackPageTest : public GameTest {
protected:
    PackPageTest() : GameTest({.Player = "rich"}) {}

    BoosterDeliverySceneManager& Page() {
        return *Scenes::FindFirst<BoosterDeliverySceneManager>();
    }
    BoosterOpeningSequencer& Opening() { return *Scenes::FindFirst<BoosterOpeningSequencer>(); }
    std::string CardsLeft() {
        return Page().GetObject().Find("Screen/Page/Reveal/Left/Count")->Get<Label>()->Text;
    }
    // The condition is never met, so the run lasts its full 0.1 and the page can react before the
    // next tap.
    void Tap() {
        Opening().Next();
        RunUntil([] { return false; }, 0.1);
    }
    // Returns at once, without a tap, if the state is already reached. The limit of 400 makes a
    // stuck opening fail the test instead of hanging it.
    bool TapUntil(OpeningState state) {
        for (int taps = 0; taps < 400 && Opening().CurrentState() != state; ++taps)
            Tap();
        return Opening().CurrentState() == state;
    }
    static std::size_t CountSaved() { return Record<Inventory>().Data->WaitingBoosters.size(); }
};

TEST_F(PackPageTest, EveryCardIsTurnedOnceAndIsThePlayersBeforeTheFirst) {
    const auto packs = Get<IBoosterDeliveryService>();
    packs->EnqueueStarterBooster();
    packs->StartDeliveryProcessIfNeeded();
    ASSERT_TRUE(Page().IsVisible());
    // The tap below has to start the reveal at once, so it waits until the sequencer is no longer
    // held.
    ASSERT_TRUE(RunUntil([&] { return !Opening().IsHeld(); }, 5));
    const double opened = Time::GameTime();
    Opening().Next();
    EXPECT_EQ(Opening().CurrentState(), OpeningState::REVEALING);
    // Checked right after the tap that starts the reveal: the pack has already left the record and
    // its card is already owned while the cards are still being turned.
    EXPECT_EQ(CountSaved(), 0u);
    EXPECT_TRUE(Record<Inventory>().HasItem(*PilotDatabase::GetInstance()->Find(1)));

    std::vector<std::string> left{CardsLeft()};
    RunUntil([&] { return CardsLeft() != left.front(); }, 5);
    EXPECT_LE(Time::GameTime() - opened, 0.5);  // nobody waits for pictures
    left.push_back(CardsLeft());
    // A text is noted only when it differs from the last one, so taps that leave the count alone
    // add nothing.
    while (Opening().CurrentState() == OpeningState::REVEALING) {
        Tap();
        if (CardsLeft() != left.back()) left.push_back(CardsLeft());
    }
    ASSERT_GT(left.size(), 2u);
    // The count has to fall by one at a time. From "4" it goes "4", "3", "2", "1", which are four
    // texts; a skipped number would leave the list shorter than its first entry.
    EXPECT_EQ(left.front(), std::to_string(left.size()));  // one more than there are cards
    EXPECT_EQ(left.back(), "1");

    EXPECT_TRUE(TapUntil(OpeningState::FINISHED));
    EXPECT_TRUE(RunUntil([&] { return !Page().IsVisible(); }, 2));
    EXPECT_TRUE(Record<Inventory>().InventorySnapshot.IsEmpty());
    TakeProblems();  // the first parts are fitted already
}

TEST_F(PackPageTest, APackThatIsLeftClosedWaitsWithTheTriesThatWereLeft) {
    const auto packs = Get<IBoosterDeliveryService>();
    packs->EnqueueBoosterDelivery(1, 1, 1);
    packs->StartDeliveryProcessIfNeeded();
    const auto tries = [] { return Record<Inventory>().Data->WaitingBoosters.at(0).TriesLeft; };
    const int before = tries();
    // Stops at the first try used. The pack must still be in the record meanwhile, because at(0)
    // throws on an empty list.
    while (tries() == before)
        Tap();
    const int left = tries();
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Home});
    EXPECT_FALSE(Page().IsVisible());
    EXPECT_EQ(packs->CountWaitingBoosters(), 1u);

    StartAgain();
    ReachMenu();
    TakeProblems();
    ASSERT_TRUE(RunUntil([&] { return Page().IsVisible(); }, 5));
    // Neither leaving the page nor starting the game again may cost a try or give one back.
    EXPECT_EQ(tries(), left);
    EXPECT_TRUE(TapUntil(OpeningState::SUMMARY));
    EXPECT_EQ(CountSaved(), 0u);
    TakeProblems();
}

TEST_F(PackPageTest, AFingerThatHasTurnedNothingHasTappedHoweverLongItTook) {
    const auto packs = Get<IBoosterDeliveryService>();
    packs->EnqueueStarterBooster();
    packs->StartDeliveryProcessIfNeeded();
    int taps = 0;
    Page().OnClick.Add([&] { ++taps; });
    ASSERT_TRUE(RunUntil([&] { return !Opening().IsHeld(); }, 5));
    // Holds a finger down for a while in both real and game time, moves it by the given way and
    // lifts it.
    const auto press = [&](Vector2 way) {
        Touches::Press(1, {270, 480});
        std::this_thread::sleep_for(std::chrono::milliseconds(250));  // real time counts
        RunUntil([] { return false; }, 0.1);
        Touches::Move(1, Vector2{270, 480} + way);
        RunUntil([] { return false; }, 0.1);
        Touches::Release(1);
        RunUntil([] { return false; }, 0.1);
    };
    // A sideways move of 120 turns something and is no tap, while the move of (1, 1) below still
    // counts as one despite the long press.
    press({120, 0});
    EXPECT_EQ(taps, 0);
    press({1, 1});
    EXPECT_EQ(taps, 1);
    TakeProblems();
}

TEST(PackSummaryTest, AllCardsFitAsLargeAsPossible) {
    struct Case {
        std::size_t Cards;
        int Columns;
        float SmallestScale;
    };
    constexpr Vector2 Cell{312, 440};
    constexpr Vector2 Spacing{40, 64};
    constexpr Vector2 Room{968, 1480};
    // The smallest scales lie just under what the room allows. Four cards in two columns are 2 *
    // 352 - 40 = 664 wide, and 968 / 664 is about 1.46, so 1.4 must be reached.
    for (const Case& c : {Case{1, 1, 3}, Case{4, 2, 1.4f}, Case{7, 3, 0.9f}, Case{16, 4, 0.65f}}) {
        SCOPED_TRACE(c.Cards);
        const PackSummary::Grid grid = PackSummary::BestGrid(c.Cards, Cell, Spacing, Room);
        EXPECT_EQ(grid.Columns, c.Columns);
        EXPECT_GE(grid.Scale, c.SmallestScale);
        // Rounds up, so a last row that is only partly filled counts: 7 cards in 3 columns give (7
        // + 2) / 3 = 3 rows.
        const int rows = (int(c.Cards) + grid.Columns - 1) / grid.Columns;
        // Spacing lies only between rows, hence one is taken off; the extra 1 allows for rounding.
        EXPECT_LE(grid.Scale * (float(rows) * (Cell.Y + Spacing.Y) - Spacing.Y), Room.Y + 1);
    }
}

}  // namespace
}  // namespace Orvane::Boosters
