#include "engine/assets/TextResources.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/shop/Purchase.h"
#include "game/economy/shop/ShopDatabases.h"

namespace Orvane::Shop {
namespace {

using enum Utils::ShopType;

class ShopTest : public EconomyTest {
protected:
    ShopTest() { State().CurrencyData->Hard = State().CurrencyData->Season = 100000; }

    /// Puts another table in the place of the game's own.
    void Publish(std::string_view table, const std::string& text) {
        Engine::TextResources::Replace({{std::string(table), text}});
    }
    ~ShopTest() override { Engine::TextResources::Replace({}); }

    static std::vector<std::uint16_t> Cards() {
        std::vector<std::uint16_t> cards;
        for (const auto& offer : GetShopDatabase(Daily)->Offers())
            cards.push_back(offer->Reward->ID());
        return cards;
    }
};

TEST_F(ShopTest, TheFirstOfferOfTheDayIsFreeOnceAndStaysOverARestart) {
    const auto cards = Cards();
    ASSERT_EQ(cards.size(), 9u);
    const auto present = GetShopDatabase(Daily)->GetOffer(0);
    EXPECT_EQ(present->Cost.Amount, 0u);
    EXPECT_TRUE(Purchase(present, Daily));
    EXPECT_FALSE(Purchase(present, Daily));

    ShopDailyDatabase::GetInstance()->Dispose();
    EXPECT_EQ(Cards(), cards);
    EXPECT_FALSE(Purchase(GetShopDatabase(Daily)->GetOffer(0), Daily));
    for (const auto& offer : GetShopDatabase(Daily)->Offers())
        if (offer->ID != 0) EXPECT_GT(offer->Cost.Amount, 0u);
}

TEST_F(ShopTest, NothingOfYesterdayIsSold) {
    const auto yesterday = GetShopDatabase(Daily)->Offers();
    const auto drinks = GetShopDatabase(Drinks)->Offers();
    EXPECT_TRUE(Purchase(yesterday[0], Daily));
    Engine::Time::Skip(24 * 3600);
    State().CurrencyData->Hard = 0;
    State().DailyData->ResetDataIfNeeded();
    EXPECT_NE(GetShopDatabase(Daily)->Offers(), yesterday);
    EXPECT_NE(GetShopDatabase(Drinks)->Offers(), drinks);
    EXPECT_TRUE(Purchase(GetShopDatabase(Daily)->GetOffer(0), Daily));
}

TEST_F(ShopTest, SellsNoMoreThanItHas) {
    const auto diamondPack = GetShopDatabase(Season)->GetOffer(3);
    EXPECT_EQ(Remaining(*diamondPack, Season), 1u);
    EXPECT_TRUE(Purchase(diamondPack, Season));
    EXPECT_FALSE(Purchase(diamondPack, Season));
    const auto bike = GetShopDatabase(Bikes)->GetOffer(2);
    EXPECT_TRUE(Purchase(bike, Bikes));
    EXPECT_FALSE(Purchase(bike, Bikes));
    EXPECT_EQ(State().CurrencyData->Season, 100000u - 650);
    EXPECT_EQ(State().CurrencyData->Hard, 100000u - 200);
}

TEST_F(ShopTest, ABrokenOfferCostsOnlyItselfAndNothingBecomesFree) {
    Publish("SHOP_HARDCURRENCY", R"({"Items": [
        {"ID": 1, "Cost": {"Amount": 5}, "Reward": {"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": 1}},
        {"ID": 2, "Reward": {"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": 1}},
        {"ID": 3, "Amount": 1, "Reward": {"Type": "CURRENCY", "Currency": "HARD", "BaseAmount": 1}},
        {"ID": 4, "Cost": {"Amount": 5}, "Reward": {"Type": "PILOT", "PilotID": 4000}},
        {"ID": 5, "Cost": {"Amount": 5}},
        {"ID": 6, "Cost": {"Amount": -5}, "Reward": {"Type": "PILOT", "PilotID": 1}}]})");
    EXPECT_EQ(ShopHardCurrencyDatabase::GetInstance()->IDs(), std::vector<std::uint16_t>{1});
    EXPECT_EQ(TakeProblems().size(), 5u);
}

}  // namespace
}  // namespace Orvane::Shop
