/*
 * Checks what shop offers cost, how often they can be bought and what becomes of broken ones. The
 * fixture gives the player 100000 each of two currencies, so a refused purchase isn't a matter of
 * money unless a test empties the balance. Offers are taken from the shop databases and handed to
 * Purchase, which has to judge them by what is on sale at that moment. The tests for broken tables
 * feed their own text to a database through Publish.
 */
#include <boost/json/serialize.hpp>

#include "engine/assets/TextResources.h"
#include "engine/base/JsonParse.h"
#include "game/economy/EconomyTest.h"
#include "game/economy/shop/Purchase.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/rewards/shop/DailyOffers.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/cards/InventoryUtils.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Shop {
namespace {

using enum Utils::ShopType;

class ShopTest : public EconomyTest {
protected:
    ShopTest() { Writable<CurrencyData>().Hard = Writable<CurrencyData>().Season = 100000; }

    /// Puts another table in the place of the game's own.
    void Publish(std::string_view table, const std::string& text) {
        Engine::TextResources::Replace({{std::string(table), text}});
    }
    // Replacing with nothing takes the published tables back, so that they don't reach the next
    // test.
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

    // Plays the restart: the database has to come up with the same cards in the same order. That
    // the free offer was taken must be known from elsewhere than the database, so it is fetched
    // anew and refused again.
    ShopDailyDatabase::GetInstance()->Dispose();
    EXPECT_EQ(Cards(), cards);
    EXPECT_FALSE(Purchase(GetShopDatabase(Daily)->GetOffer(0), Daily));
    for (const auto& offer : GetShopDatabase(Daily)->Offers())
        if (offer->ID != 0) EXPECT_GT(offer->Cost.Amount, 0u);
}

TEST_F(ShopTest, ADaysCardCostsWhatItsRarityDoes) {
    const Engine::OrderedMap<Rarity, std::uint32_t> gems = {
        {Rarity::COMMON, 5}, {Rarity::RARE, 10}, {Rarity::EPIC, 30}, {Rarity::LEGENDARY, 100}};
    for (const auto& rider : PilotDatabase::GetInstance()->Items()) {
        const auto offer = DailyOffers::Make(1, InventoryUtils::GetInventoryItemID(*rider));
        ASSERT_TRUE(offer);
        // A rarity missing from the map is expected to cost 0, so a new one with a price fails
        // here until it is entered above.
        EXPECT_EQ(offer->Cost.Amount, gems.ValueOr(rider->Rarity, 0)) << rider->ID;
    }
}

TEST_F(ShopTest, NothingOfYesterdayIsSold) {
    const auto yesterday = GetShopDatabase(Daily)->Offers();
    const auto drinks = GetShopDatabase(Drinks)->Offers();
    EXPECT_TRUE(Purchase(yesterday[0], Daily));
    // A copy that differs from the offer on sale only in costing one less. The player could pay
    // for it, so it is the price that doesn't match which has to refuse it.
    const auto cheaper = std::make_shared<ShopElementData>(*yesterday[1]);
    --cheaper->Cost.Amount;  // as it would be after the prices have changed
    EXPECT_FALSE(Purchase(cheaper, Daily));
    Engine::Time::Skip(24 * 3600);
    // With no gems left only a free offer can be bought. The last purchase therefore shows that
    // the new day has a free one again, although yesterday's was taken.
    Writable<CurrencyData>().Hard = 0;
    DailyData::ResetDataIfNeeded();
    EXPECT_NE(GetShopDatabase(Daily)->Offers(), yesterday);
    EXPECT_NE(GetShopDatabase(Drinks)->Offers(), drinks);
    EXPECT_EQ(GetShopDatabase(Drinks)->ResetConfig().ResetType,
              TimeReset::Utils::TimeResetType::Daily);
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
    // One pack and one bike are paid for; the refused second purchases have taken nothing.
    EXPECT_EQ(State().CurrencyData->Season, 100000u - 650);
    EXPECT_EQ(State().CurrencyData->Hard, 100000u - 200);
}

TEST_F(ShopTest, ABrokenOfferCostsOnlyItselfAndNothingBecomesFree) {
    // Only offer 1 is whole. Offer 2 has no cost, 3 has its amount outside of the cost, 4 names a
    // rider who doesn't exist, 5 has no reward and 6 a negative price. Each of these five is left
    // out and reported once; none may end up with a price of 0.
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

/// Calls back with a copy for each value below `place` that is replaced by something else.
void Damage(const Engine::JsonValue& whole, const std::string& place,
            const std::function<void(const Engine::JsonValue&)>& tryOut) {
    // Covers a missing value, wrong types, a negative number, zero, a number too large for an
    // integer price, and empty containers.
    for (const char* wrong : {"null", "\"wrong\"", "-1", "0", "1e30", "[]", "{}"}) {
        // Each try starts from a fresh copy, so only one value is wrong at a time.
        Engine::JsonValue copy = whole;
        copy.at_pointer(place) = Engine::ParseJson(wrong);
        tryOut(copy);
    }
    // Goes down in the undamaged table, so a list or record is first replaced as a whole and then
    // value by value inside. The place grows as a JSON pointer, from /Items to /Items/0 to
    // /Items/0/Cost and on to the amount.
    const Engine::JsonValue& value = whole.at_pointer(place);
    if (const auto* const record = value.if_object())
        for (const auto& member : *record)
            Damage(whole, place + '/' + std::string(member.key()), tryOut);
    if (const auto* const list = value.if_array())
        for (std::size_t i = 0; i < list->size(); ++i)
            Damage(whole, fmt::format("{}/{}", place, i), tryOut);
}

TEST_F(ShopTest, NothingBecomesFreeWhateverIsWrongInATable) {
    int copies = 0;
    const auto tryOut = [&](const Engine::JsonValue& table) {
        ++copies;
        Publish("SHOP_SEASON", boost::json::serialize(table));
        // Without this the database would keep the offers of the copy before.
        ShopSeasonDatabase::GetInstance()->Dispose();
        // A damaged offer may vanish, even all of them may; what remains must still cost
        // something.
        for (const auto& offer : GetShopDatabase(Season)->Offers())
            EXPECT_GT(offer->Cost.Amount, 0u) << table;
    };
    Damage(Engine::ParseJson(Engine::Files::Read("content/resources/SHOP_SEASON.json")), "/Items",
           tryOut);
    // Makes sure that the table was really walked through: with seven wrong values for each place,
    // more than 400 copies mean at least 58 places.
    EXPECT_GT(copies, 400);
    TakeProblems();
}

}  // namespace
}  // namespace Orvane::Shop
