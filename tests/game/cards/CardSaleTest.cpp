/*
 * Drives the popup of a rider's card through events, as the shop and the collection would, and
 * reads the result from its buttons and labels. One test has a sale take over a card that is
 * already open; the other spends the last copy on an upgrade and opens the popup again.
 */
#include "engine/ui/Label.h"
#include "game/cards/popups/CardPopupRequestEvent.h"
#include "game/cards/popups/PilotCardPopup.h"
#include "game/core/events/EventBus.h"
#include "game/records/CurrencyData.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/rewards/PilotReward.h"
#include "game/rewards/shop/PurchaseEvent.h"
#include "game/tables/cards/PilotDatabase.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using CardSaleTest = GameTest;

TEST_F(CardSaleTest, AnOpenCardGivesWayToTheOneThatIsSold) {
    auto* const popup = Engine::Scenes::FindFirst<PilotCardPopup>();
    Engine::Object& card = *popup->GetObject().Find("Card");
    // Both must hold: the purchase button is visible and the card is that of the named rider. The
    // name alone would not tell a sale from a mere look at the card.
    const auto shows = [&](const std::string& name) {
        return card.Find("Buttons/Purchase")->IsActiveInScene() &&
               card.Find("Content/Top/Card")->Get<PilotCardDisplayer>()->Item()->LastName == name;
    };
    const auto riders = PilotDatabase::GetInstance();
    // Rider 1 is opened only to be looked at, so no purchase is offered.
    EventBus<PilotPopupRequestEvent>::Raise({{riders->Find(1)}});
    for (int i = 0; i < 30; ++i)
        Frame();
    EXPECT_FALSE(card.Find("Buttons/Purchase")->IsActive());

    int sold = 0;
    EventBus<Shop::PurchaseEvent>::Raise(
        {.ShopElementData = std::make_shared<Shop::ShopElementData>(Shop::ShopElementData{
             .Cost = {CurrencyType::HARD, 30},
             .Reward = std::make_shared<RewardSystem::PilotReward>(std::uint16_t{7})}),
         .OnPurchaseCompleted = [&] { ++sold; }});
    ASSERT_TRUE(RunUntil([&] { return shows(riders->Find(7)->LastName); }));
    popup->Purchase();
    // The second call stands for a double tap and must not complete the purchase again.
    popup->Purchase();
    EXPECT_EQ(sold, 1);
}

using CardUpgradeTest = GameTest;

TEST_F(CardUpgradeTest, WhoseCopiesAreSpentOffersNothingMoreAndClosesOnce) {
    const auto rider = PilotDatabase::GetInstance()->Find(43);
    Edit<InventoryData>()->AddItem(*rider, 2);  // the second copy buys the only level
    // Plenty of coins, so that only the lack of copies can end the upgrades.
    Writable<CurrencyData>().Soft = 10000;
    auto& popup = *Engine::Scenes::FindFirst<PilotCardPopup>();
    Engine::Object& card = *popup.GetObject().Find("Card");
    const auto isOffered = [&](const char* part) { return card.Find(part)->IsActive(); };
    const auto open = [&] {
        EventBus<PilotPopupRequestEvent>::Raise({{rider}});
        ASSERT_TRUE(RunUntil([&] { return popup.IsOpen(); }, 5));
    };
    open();
    EXPECT_TRUE(isOffered("Content/Compare"));
    popup.SwitchToUpgradeMode();
    popup.ToggleMaxStats(true);
    const Engine::Label& stamina =
        *card.Find("Content/Top/Side/Stats/Stamina/Values/Value")->Get<Engine::Label>();
    // A copy of the text, since the label itself is a reference and changes with the popup.
    const std::string highest = stamina.Text;
    popup.UpgradeItem();
    // The label shows the highest stats, which an upgrade does not change, so the popup must not
    // fall back to those of the current level.
    EXPECT_EQ(stamina.Text, highest);
    EXPECT_EQ(ProgressionUtils::GetLevel(*rider), 2u);
    EXPECT_FALSE(isOffered("Content/Compare"));
    EXPECT_FALSE(isOffered("Buttons/Previous"));
    EXPECT_FALSE(card.Find("Buttons/Upgrade")->Get<TouchButton>()->IsInteractable);

    // Opened anew, it stays.
    popup.Hide();
    open();
    // The condition never holds, so this just lets three seconds pass. A closing left over from
    // the upgrade would shut the popup in that time.
    RunUntil([] { return false; }, 3);
    EXPECT_TRUE(popup.IsOpen());
}

}  // namespace
}  // namespace Orvane
