/*
 * Draws the content of a pack when it is built and grants it when it is opened. Content gathers
 * what all draws share, Fill runs them in a fixed order and merges the results, and the Booster
 * keeps the finished list. Granting and showing only walk through that list, so nothing is drawn
 * again. Changing the order or number of draws changes what a given random sequence yields.
 */
#include "game/rewards/boosters/Booster.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/base/Random.h"
#include "game/records/Edit.h"
#include "game/records/Inventory.h"
#include "game/records/LeagueGameStateData.h"
#include "game/rewards/RewardUtils.h"
#include "game/rewards/TeamImageReward.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/drops/BundleDatabases.h"
#include "game/tables/cards/TeamImageDatabase.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::Boosters {

using namespace Drop::Bundles;
using Drop::Rate::DropRateDataBase;
using RewardSystem::RewardInfo;

namespace {

// Marks the end of the upgrade chain in UpgradeVersionID.
constexpr std::int32_t NoUpgrade = -1;
constexpr std::int32_t Tries = 3;

struct Range {
    std::uint16_t Min;
    std::uint16_t Max;

    // The + 1 makes Max itself possible: {2, 4} asks for Integer(2, 5) and can give 2, 3 or 4. The
    // sum is made as int, so it does not wrap at the largest Max.
    int Draw() const { return Engine::Random::Shared().Integer(Min, Max + 1); }
};

/// What it may become, one after the other. A pack that was taken out is none of them: the first of
/// the table, which stands in elsewhere, would be no better one.
std::vector<BoosterDatabase::Row> BetterPacks(const BoosterData& data) {
    // Two packs that lead to each other, A to B and B to A, would otherwise never end; from A the
    // list is B, A, B, A, B, A.
    constexpr std::size_t LongestChain = 6;  // also of one that goes round
    std::vector<BoosterDatabase::Row> packs;
    for (std::int32_t id = data.UpgradeVersionID; id != NoUpgrade && packs.size() < LongestChain;
         id = packs.back()->UpgradeVersionID) {
        auto next = BoosterDatabase::GetInstance()->Find(static_cast<std::uint16_t>(id));
        // A gap ends the chain, so packs behind it are not reached.
        if (!next) break;
        packs.push_back(std::move(next));
    }
    return packs;
}

std::shared_ptr<Drop::Rate::DropRate> RateOf(std::uint16_t serieID) {
    auto rate = DropRateDataBase::GetInstance()->GetDropRateBySerie(serieID);
    if (!rate) throw Engine::Error("a pack can't be filled without drop rates");
    return rate;
}

/// Fills one pack.
class Content {
public:
    // Members are initialised in the order of their declaration, so _rate must stay above
    // _weights, which is read from it. Holding _rate also keeps the drop rates alive while the
    // reference is used.
    Content(const BoosterData& data, std::uint16_t serieID)
        : _serieID(serieID),
          _betterPacks(BetterPacks(data)),
          _rate(RateOf(serieID)),
          _weights(_rate->GetDropWeights(data.Quality)) {
        const auto league = Record<LeagueGameStateData>().GetLeagueData();
        // Without a league the factor stays 1.
        if (league) _leagueBonus += league->AssetBonusPercentage / 100;
    }

    template <class TBundles>
    RewardSystem::Rewards Currency(DropBundleType type, Range count,
                                   std::uint16_t BoosterData::* most) const {
        const auto bundle = TBundles::GetInstance()->GetBundleByType(type);
        // Drawn before the bundle is checked, so the random sequence moves on by this step even
        // when the pack gets nothing of this kind.
        const int draws = count.Draw();
        if (!bundle || bundle->Pools.empty()) {
            // A missing or empty bundle is accepted only if neither this pack nor a better one on
            // its chain can contain such rewards. The member pointer names the maximum to check in
            // each of them.
            const auto needsNone = [most](const auto& pack) { return (*pack).*most == 0; };
            if (count.Max == 0 && std::ranges::all_of(_betterPacks, needsNone)) return {};
            throw Engine::Error("a pack can't be filled without its bundles");
        }
        const auto rewards = bundle->Sample(_serieID, &_weights, draws);
        return {rewards.begin(), rewards.end()};
    }

    /// From common to legendary.
    template <class TBundles>
    RewardSystem::Rewards Cards(DropBundleType type, Range count, Range duplicates,
                                std::uint16_t BoosterData::* most) const {
        // Cards are sampled like currencies; the amounts are set afterwards.
        RewardSystem::Rewards cards = Currency<TBundles>(type, count, most);
        for (const auto& card : cards) {
            const float* multiplier = _rate->DuplicateMultiplier.Find(card->Rarity());
            const float copies =
                (multiplier ? *multiplier : 1) * static_cast<float>(duplicates.Draw());
            // The fraction is cut off, but at least one copy remains. With a bonus of 1 and a
            // multiplier of 0.5, 5 drawn copies give 2.5 and so 2, while 1 gives 0.5 and is raised
            // to 1.
            card->SetAmount(static_cast<std::uint32_t>(std::max(_leagueBonus * copies, 1.0f)));
        }
        // Cards of equal rarity keep the order in which they were drawn.
        std::ranges::stable_sort(cards, {}, [](const auto& card) { return card->Rarity(); });
        return cards;
    }

private:
    std::uint16_t _serieID;
    std::vector<BoosterDatabase::Row> _betterPacks;
    std::shared_ptr<Drop::Rate::DropRate> _rate;
    const Engine::OrderedMap<Rarity, float>& _weights;
    float _leagueBonus = 1;
};

RewardSystem::Rewards Fill(const BoosterData& data, std::uint16_t serieID) {
    const Content content(data, serieID);
    // The order of the draws counts, and it is another one than that of the cards.
    const auto riders = content.Cards<PilotDropBundleDatabase>(
        data.RiderBundle, {data.MinRider, data.MaxRider},
        {data.MinRiderDuplicate, data.MaxRiderDuplicate}, &BoosterData::MaxRider);
    const auto parts = content.Cards<PartDropBundleDatabase>(
        data.PartBundle, {data.MinPart, data.MaxPart},
        {data.MinPartDuplicate, data.MaxPartDuplicate}, &BoosterData::MaxPart);
    const auto drinks = content.Cards<DrinkDropBundleDatabase>(
        data.DrinkBundle, {data.MinDrink, data.MaxDrink},
        {data.MinDrinkDuplicate, data.MaxDrinkDuplicate}, &BoosterData::MaxDrink);
    const auto soft = content.Currency<SoftCurrencyDropBundleDatabase>(
        data.SoftBundle, {data.MinSoft, data.MaxSoft}, &BoosterData::MaxSoft);
    const auto hard = content.Currency<HardCurrencyDropBundleDatabase>(
        data.HardBundle, {data.MinHard, data.MaxHard}, &BoosterData::MaxHard);

    RewardSystem::Rewards rewards;
    // This is the order of showing, from coins to riders. A reward that matches an earlier one is
    // added to it and keeps the earlier place.
    for (const auto& list : {soft, hard, drinks, parts, riders})
        for (const auto& reward : list)
            RewardSystem::RewardUtils::AddOrCombineRewards(rewards, reward);

    // With a chance of 0.25, a draw of 0.1 goes on to the picture and 0.6 ends here. At 0 no
    // picture is ever added.
    if (Engine::Random::Shared().Float(0, 1) >= data.TeamImageDrop) return rewards;
    const auto images = RewardSystem::RewardUtils::GetAvailablePool<TeamImageDatabase>();
    // Pictures that the player owns are not in the pool; if none can be picked, the pack stays as
    // it is.
    if (const auto image = Utils::GetRandom(images))
        rewards.push_back(std::make_shared<RewardSystem::TeamImageReward>(image->ID));
    return rewards;
}

}  // namespace

// Data is declared first and takes over the pointer, so the later members must read Data and not
// the emptied parameter. A pack with nothing to become gets 0 tries, the others 3.
Booster::Booster(std::shared_ptr<const BoosterData> data, std::uint16_t serieID)
    : Data(std::move(data)),
      SerieID(serieID),
      MaxChainCount(static_cast<std::int32_t>(BetterPacks(*Data).size())),
      Rewards(Fill(*Data, serieID)),
      TriesLeft(MaxChainCount > 0 ? Tries : 0) {}

// Takes the rewards as they are, without a draw, and allows no upgrade whatever the data says.
Booster::Booster(RewardSystem::Rewards rewards, std::shared_ptr<const BoosterData> data)
    : Data(std::move(data)),
      SerieID(1),
      MaxChainCount(0),
      Rewards(std::move(rewards)),
      TriesLeft(0) {}

void Booster::GrantRewards() {
    // The number is set to 0 as it is read, so a second call does not search the inventory again.
    // The pack leaves the waiting list before the rewards are granted, and stays off it even if
    // one of them fails.
    if (const std::uint32_t number = std::exchange(WaitingNumber, 0))
        std::erase_if(Edit<InventoryData>()->WaitingBoosters,
                      [number](const auto& waiting) { return waiting.Number == number; });
    std::exception_ptr failure;
    for (const std::shared_ptr<RewardSystem::Reward>& reward : Rewards) {
        try {
            reward->Grant();
        } catch (...) {
            // Only the first failure is kept. If the first and third of three rewards fail, the
            // second is still granted and the first one's exception is thrown at the end.
            if (!failure) failure = std::current_exception();
        }
    }
    if (failure) std::rethrow_exception(failure);
}

Engine::Task<std::vector<RewardInfo>> Booster::GetRewardInfos() const {
    std::vector<Engine::Task<RewardInfo>> infos;
    for (const std::shared_ptr<RewardSystem::Reward>& reward : Rewards)
        infos.push_back(reward->GetRewardInfo());
    return Engine::AllOf(std::move(infos));
}

}  // namespace Orvane::Boosters
