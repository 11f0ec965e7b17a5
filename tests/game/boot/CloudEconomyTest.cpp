/*
 * Checks currencies and inventory of the cloud economy against a local cloud that is restarted
 * with the content folder. The player is signed in before the service starts, and the service
 * works on that player's balances and items.
 */
#include "engine/cloud/local/LocalEconomy.h"
#include "game/boot/economy/CloudEconomyService.h"
#include "support/CloudTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class CloudEconomyTest : public Cloud::CloudTest {
protected:
    CloudEconomyTest() {
        Restart(std::filesystem::current_path() / "content");
        Wait(Own().Accounts->SignInAnonymously());
        // Called by hand, as the test makes the service itself and doesn't put it into a locator.
        Wait(_economy->OnRegistered());
    }
    int Balance(CurrencyType currency) { return Wait(_economy->GetCurrencyBalance(currency)); }

    Share<CloudEconomyService> _economy = MakeShare<CloudEconomyService>();
};

TEST_F(CloudEconomyTest, BalancesStayWithinTheirLimits) {
    const int first = Balance(CurrencyType::HARD);
    Wait(_economy->AddCurrency(CurrencyType::HARD, 5));
    EXPECT_EQ(Balance(CurrencyType::HARD), first + 5);
    // The balance is first + 5, so this would end at -5 and is held at 0.
    Wait(_economy->AddCurrency(CurrencyType::HARD, -first - 10));
    EXPECT_EQ(Balance(CurrencyType::HARD), 0);
    Wait(_economy->SetCurrency(CurrencyType::PREMIUM_WHEEL_SPIN, 1'000'000));
    // This currency has an upper limit of 1000, which holds for setting it as well.
    EXPECT_EQ(Balance(CurrencyType::PREMIUM_WHEEL_SPIN), 1000);
    Wait(_economy->ResetPlayerProfile());
    EXPECT_EQ(Balance(CurrencyType::HARD), first);
}

TEST_F(CloudEconomyTest, AnInventoryOfManyPagesIsReadWhole) {
    const Share<Cloud::IEconomy> store = Own().Economy;
    // Enough items for several pages; reading just the first would return fewer than 145.
    for (int i = 0; i < 145; ++i)
        Wait(static_cast<Cloud::LocalEconomy&>(*store).GiveItem("Helmet"));
    const auto items = Wait(_economy->GetOrLoadInventory());
    ASSERT_EQ(items.size(), 145u);
    Wait(_economy->RemoveItemFromInventory(items[70].InstanceId));
    // GetOrLoadInventory answers from what was loaded before and still counts the removed item.
    // LoadInventory asks the cloud again and gets 144.
    EXPECT_EQ(Wait(_economy->GetOrLoadInventory()).size(), 145u);
    EXPECT_EQ(Wait(_economy->LoadInventory()).size(), 144u);
    Wait(_economy->ResetPlayerProfile());
    // The reset has to drop the remembered list too, or the old items would come back here.
    EXPECT_TRUE(Wait(_economy->GetOrLoadInventory()).empty());
}

}  // namespace
}  // namespace Orvane
