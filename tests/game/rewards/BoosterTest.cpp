/*
 * Checks card packs from their tables to the player's inventory. A pack draws its rewards when it
 * is built, from rows that the databases read out of text tables. The delivery service queues
 * packs and notes each in the inventory's waiting list, where it stays until its rewards are
 * granted. To play a changed game version, the tests replace the text of a table and then raise
 * the update event, in that order, and give the usual tables back at the end.
 */
#include <algorithm>

#include "engine/assets/TextResources.h"
#include "game/cards/PlayerTest.h"
#include "game/cards/packs/BoosterDeliveryService.h"
#include "game/core/assets/CachedAssetLoadingService.h"
#include "game/records/CurrencyData.h"
#include "game/records/Inventory.h"
#include "game/rewards/CurrencyReward.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/boosters/DropEntry.h"
#include "game/rewards/drops/DropRate.h"
#include "game/services/localisation/LocalizationService.h"
#include "game/tables/cards/TeamImageDatabase.h"

namespace Orvane::Boosters {
namespace {

using namespace Engine;

class BoosterTest : public PlayerTest {
protected:
    // The image task gets on only while frames run, so the constructor runs frames until it is
    // done instead of blocking on it.
    BoosterTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<AssetLoading::IAssetLoadingService>(
            MakeShare<AssetLoading::CachedAssetLoadingService>());
        const Task<> images = TeamImageDatabase::InitializeAsync();
        while (!images.IsDone())
            Frame();
    }
    // Gives write access to the player's inventory, which holds both the cards he owns and the
    // packs that still wait.
    GameStateSystem::InventoryData& Cards() { return Writable(*State().Inventory->Data); }
};

TEST_F(BoosterTest, EachPackHoldsWhatItsKindPromisesInEverySeries) {
    const auto count = [](const Booster& pack, DataType type) {
        return std::ranges::count_if(
            pack.Rewards, [&](const auto& reward) { return reward->DataType() == type; });
    };
    for (const auto& data : BoosterDatabase::GetInstance()->Items()) {
        // The first series has the fewest cards, and some draws use up the common ones.
        constexpr int Packs = 60;
        for (int i = 0; i < Packs; ++i) {
            // The first 30 packs are all of series 1. The other 30 go through series 1 to 12: i =
            // 30 gives 1 + 6 = 7, i = 35 gives 12 and i = 36 starts again at 1.
            const auto serie = static_cast<std::uint16_t>(i < Packs / 2 ? 1 : 1 + i % 12);
            SCOPED_TRACE("pack " + std::to_string(data->ID) + ", series " + std::to_string(serie));
            const Booster pack(data, serie);
            // The limits are those of the pack's own row, so a changed table needs no change here.
            EXPECT_GE(count(pack, DataType::PILOT), data->MinRider);
            EXPECT_LE(count(pack, DataType::PILOT), data->MaxRider);
            EXPECT_GE(count(pack, DataType::PART), data->MinPart);
            EXPECT_LE(count(pack, DataType::PART), data->MaxPart);
            for (const auto& reward : pack.Rewards)
                EXPECT_GT(reward->GetAmount(), 0u);
        }
    }
}

TEST_F(BoosterTest, PacksWaitThroughARestartUntilTheirCardsCome) {
    auto service = MakeShare<BoosterDeliveryService>();
    service->EnqueueStarterBooster();
    // Two packs of ID 1 join the starter pack. They are handed out before it, although it was
    // queued first.
    service->EnqueueBoosterDelivery(1, 2, 1);
    const Share<Booster> inHand = service->TakeNextBooster();
    EXPECT_EQ(inHand->Data->ID, 1);
    inHand->TriesLeft = 1;
    // The changed number of tries is in the pack in hand alone until it is saved, and the new
    // service below knows just what was saved.
    service->SaveBooster(*inHand);

    service = MakeShare<BoosterDeliveryService>();
    // A new service starts with an empty queue and fills it from the waiting list. The pack that
    // was in hand is among the three, since taking a pack does not remove its note; granting its
    // rewards does.
    service->EnqueueSavedBoosters();
    EXPECT_EQ(service->CountWaitingBoosters(), 3u);
    const Share<Booster> again = service->TakeNextBooster();
    EXPECT_EQ(again->TriesLeft, 1);
    EXPECT_TRUE(Cards().Items.empty());
    again->GrantRewards();
    EXPECT_FALSE(Cards().Items.empty());
    // One of the three notes went with the granted rewards.
    EXPECT_EQ(Cards().WaitingBoosters.size(), 2u);
    // This is the second pack of ID 1, which leaves the starter pack as the last.
    service->TakeNextBooster();
    EXPECT_EQ(service->TakeNextBooster()->Data->ID, BoosterDatabase::StarterBoosterId);
    EXPECT_EQ(service->TakeNextBooster(), nullptr);
    TakeProblems();
}

TEST_F(BoosterTest, PacksWaitForATableThatCanFillThem) {
    auto service = MakeShare<BoosterDeliveryService>();
    service->EnqueueBoosterDelivery(1, 2, 1);
    const auto& remoteData = *DataLoadingHelper::RemoteData();
    // Counts the notes in the waiting list: two from the delivery above and one more in each of
    // the nine rounds, so 11 at the end.
    std::size_t owned = 2;
    for (const auto& [table, faulty] :
         {std::pair{"DROP_RATES", "[]"}, std::pair{"DROP_RATES", R"([{"ID":0}])"},
          std::pair{"DROP_RATES", "no table"}, std::pair{"BOOSTERS", "no table"},
          std::pair{"BOOSTERS", R"([{"ID":0},{"ID":1,"Quality":"OF A NEWER GAME"}])"},
          std::pair{"BUNDLES_SOFT_CURRENCY", "no table"},
          std::pair{"BUNDLES_SOFT_CURRENCY",
                    R"([{"Pools":[{"Entries":[{"Amount":9,"Rarity":"OF A NEWER GAME"}]}]}])"},
          std::pair{"BUNDLES_DRINK", "[]"},
          std::pair{"BUNDLES_HARD_CURRENCY", R"([{"BundleType":"SERIES"}])"}}) {
        SCOPED_TRACE(std::string(table) + ": " + faulty);
        // Each call replaces the whole set of changed texts, so one table at a time is faulty, and
        // an empty set brings the usual tables back.
        TextResources::Replace({{table, faulty}});
        remoteData.OnConfigsUpdated.Raise();
        service->EnqueueSavedBoosters();
        service->EnqueueBoosterDelivery(1, 1, 1);
        // No pack may be handed out while a table it needs is faulty, but the new delivery must
        // still be noted, or the player would lose it.
        EXPECT_EQ(service->CountWaitingBoosters(), 0u);
        EXPECT_EQ(Cards().WaitingBoosters.size(), ++owned);
    }
    TextResources::Replace({});
    remoteData.OnConfigsUpdated.Raise();
    service->EnqueueSavedBoosters();
    EXPECT_EQ(service->CountWaitingBoosters(), owned);
    // The rounds of waiting have not used up the pack's tries.
    EXPECT_GT(service->TakeNextBooster()->TriesLeft, 0);
    TakeProblems();
}

TEST_F(BoosterTest, NoPackWaitsForARowThatItDoesntNeed) {
    for (const char* table : {"BOOSTERS", "DROP_RATES", "BUNDLES_DRINK", "BUNDLES_SOFT_CURRENCY"}) {
        SCOPED_TRACE(table);
        std::string text = *TextResources::Read(table);
        // Puts an unknown row in front of the real ones: [{"ID":1}] becomes [{the new
        // row},{"ID":1}]. Reading must get past it to reach the row that the pack needs.
        text.insert(text.find('[') + 1, R"({"ID":"of a newer game","BundleType":"NEWER"},)");
        TextResources::Replace({{table, text}});
        DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
        // A new service has none of the earlier rounds' packs in its queue, so the count is 1 each
        // time.
        auto service = MakeShare<BoosterDeliveryService>();
        service->EnqueueBoosterDelivery(1, 1, 1);
        EXPECT_EQ(service->CountWaitingBoosters(), 1u);
        TextResources::Replace({});
    }
    TakeProblems();
}

TEST_F(BoosterTest, AmountsOfANewerGameAreLeftOutAndThoseWithoutARarityAreNot) {
    // The two amounts differ so that the result tells which entry was drawn. If the unknown rarity
    // were read as none, some packs would hold 900.
    TextResources::Replace({{"BUNDLES_SOFT_CURRENCY", R"([{"Pools":[{"Entries":[
        {"Amount":100},{"Amount":900,"Rarity":"OF A NEWER GAME"}]}]}])"}});
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    // The update must come before this line, because the rewards are drawn as the pack is built.
    const auto rewards = Booster(BoosterDatabase::GetInstance()->GetDataByID(1), 1).Rewards;
    EXPECT_EQ(rewards.at(0)->Describe(), "100 SOFT");
    TextResources::Replace({});
    TakeProblems();
}

TEST_F(BoosterTest, AsGoodAPackStandsInForOneThatWasTakenOutButNoneBecomesIt) {
    auto service = MakeShare<BoosterDeliveryService>();
    service->EnqueueBoosterDelivery(3, 1, 1);
    // Pack 3 is missing from this table. Row 7 names it in UpgradeVersionID, but there is no such
    // row to go on to, so 7 itself is handed out.
    TextResources::Replace({{"BOOSTERS", R"([{"ID":0},{"ID":4,"Quality":"TITANIUM"},
        {"ID":7,"Quality":"CARBON","UpgradeVersionID":3}])"}});
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    service->EnqueueSavedBoosters();
    ASSERT_EQ(service->CountWaitingBoosters(), 1u);
    const Share<Booster> pack = service->TakeNextBooster();
    EXPECT_EQ(pack->Data->ID, 7);
    EXPECT_EQ(pack->TriesLeft, 0);
    EXPECT_EQ(Cards().WaitingBoosters[0].BoosterID, 3);  // it may come back
    TextResources::Replace({});
    TakeProblems();
}

TEST_F(BoosterTest, APackOfAnOlderVersionKeepsItsTriesWhileTheBetterOneIsGone) {
    auto service = MakeShare<BoosterDeliveryService>();
    service->EnqueueBoosterDelivery(1, 1, 1);
    Cards().WaitingBoosters[0].Quality = Quality::SILVER;  // as it was never noted
    const TextResources::Texts alone = {
        {"BOOSTERS", R"([{"ID":1,"Quality":"GOLD","UpgradeVersionID":2}])"}};
    // The first round has row 1 without the row 2 that it points to, and the second has the usual
    // tables again. Reading the list in the first round must not cost the pack its tries for good.
    for (const TextResources::Texts& tables : {alone, TextResources::Texts()}) {
        TextResources::Replace(tables);
        DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
        service->EnqueueSavedBoosters();
    }
    // The wrong quality in the note has been replaced by that of the pack's row.
    EXPECT_EQ(Cards().WaitingBoosters[0].Quality, Quality::GOLD);
    EXPECT_GT(service->TakeNextBooster()->TriesLeft, 0);
    TakeProblems();
}

TEST_F(BoosterTest, APackOfPartsNeedsNoTableOfCoins) {
    // Unlike pack 1, which waits while this same table is broken, pack 6 has no coins to draw and
    // can go out at once.
    constexpr std::uint16_t Parts = 6;
    TextResources::Replace({{"BUNDLES_SOFT_CURRENCY", "no table"}});
    DataLoadingHelper::RemoteData()->OnConfigsUpdated.Raise();
    auto service = MakeShare<BoosterDeliveryService>();
    service->EnqueueBoosterDelivery(Parts, 1, 1);
    EXPECT_EQ(service->CountWaitingBoosters(), 1u);
    TextResources::Replace({});
    TakeProblems();
}

TEST_F(BoosterTest, TheListOfChancesIsWhatPacksReallyHold) {
    Service::ServiceLocator::Current().RegisterOrReplace<ILocalizationService>(
        MakeShare<LocalizationService>());
    const auto data = BoosterDatabase::GetInstance()->GetDataByID(1);
    const auto chances = data->GetPartDropEntry(6);
    while (!chances.IsDone())
        Frame();
    float common = 0;
    float all = 0;
    // The weights need not add up to 1, so the common ones are compared as a share: 6 of 8 would
    // be 0.75, and packs with a share from 0.70 to 0.80 would agree with it.
    for (const CardDropEntry& entry : chances.Result()) {
        all += entry.Weight;
        if (entry.Rarity == Rarity::COMMON) common += entry.Weight;
    }

    int drawn = 0;
    int drawnCommon = 0;
    for (int i = 0; i < 2000; ++i) {
        for (const auto& reward : Booster(data, 6).Rewards) {
            // The list covers parts alone, so other rewards must not count among the drawn ones.
            if (reward->DataType() != DataType::PART) continue;
            ++drawn;
            if (reward->Rarity() == Rarity::COMMON) ++drawnCommon;
        }
    }
    EXPECT_NEAR(common / all, static_cast<float>(drawnCommon) / static_cast<float>(drawn), 0.05f);
    // Without this, a list and packs that both lack common parts would agree at 0.
    EXPECT_GT(common, 0);
    TakeProblems();  // here nobody needs the pictures
}

TEST(DropRateTest, APackBecomesOneOfTheNextQualityAtTheChanceOfItsOwn) {
    Drop::Rate::DropRate rate;
    // Diamond has no entry, which must count as no chance at all.
    rate.UpgradeChance = {{Quality::SILVER, 1.0f}, {Quality::GOLD, 0.0f}};
    for (const Quality quality : {Quality::SILVER, Quality::GOLD, Quality::DIAMOND}) {
        // A value that none of the cases expects shows whether the call sets its result even when
        // there is no upgrade.
        Quality drawn = Quality::CHAMPION;
        const bool isUpgraded = quality == Quality::SILVER;
        EXPECT_EQ(rate.TryUpgrade(quality, drawn), isUpgraded);
        EXPECT_EQ(drawn, isUpgraded ? Quality::GOLD : quality);
    }
}

TEST_F(BoosterTest, OneRewardThatFailsDoesNotStopTheOthers) {
    struct Broken : RewardSystem::CurrencyReward {
        void Grant() override { throw Error("broken"); }
    };
    const auto coins = std::make_shared<RewardSystem::CurrencyReward>(CurrencyType::HARD, 7);
    // The broken reward comes first, so the coins arrive only if granting goes on after the
    // failure. The error must still reach the caller once the others are granted.
    Booster pack({std::make_shared<Broken>(), coins}, std::make_shared<BoosterData>());
    EXPECT_THROW(pack.GrantRewards(), Error);
    EXPECT_EQ(State().CurrencyData->Hard, 7u);
}

}  // namespace
}  // namespace Orvane::Boosters
