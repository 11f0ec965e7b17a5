/*
 * Lists what a pack can hold in a series, with a relative weight for each line. The card methods
 * hand their database, bundle and copy range to ListCards, the currency methods theirs to
 * ListCurrency. Cards are gathered from the pool of the series and from those below it, currencies
 * from a single pool. A list stays empty when the pack's maximum for that kind is 0 or when the
 * rates or the bundle can't be had. DropRate is left at 0.
 */
#include "game/rewards/boosters/BoosterData.h"

#include <algorithm>
#include <numeric>

#include "game/core/Keys.h"
#include "game/core/online/ILocalizationService.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/rewards/boosters/DropEntry.h"
#include "game/rewards/drops/BundleDatabases.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/DrinkDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Boosters {

using namespace Drop::Bundles;
using Drop::Rate::DropRate;
using Drop::Rate::DropRateDataBase;
using Engine::Task;

namespace {

std::string Localised(const std::string& key) {
    return Service::ServiceLocator::Current().Need<ILocalizationService>()->GetLocalizedTextFromKey(
        key, Keys::LOCA_TABLE_MAIN);
}

std::string NameOf(const PilotData& card) {
    return card.GetDisplayNameFirstLetter();
}
std::string NameOf(const IInventoryData& card) {
    return Localised(card.GetDisplayName());
}

struct Copies {
    std::uint16_t Min;
    std::uint16_t Max;
};

/// Of the kind and rarity that is drawn, the cards share the chance.
template <class Entry>
float ShareOf(const DropPool<Entry>& pool, Rarity rarity) {
    // Callers pass the rarity of an entry of this very pool, so the count is at least 1 and the
    // division holds. With four such cards each gets 0.25.
    return 1.0f / static_cast<float>(std::ranges::count(pool.Entries, rarity, &Entry::Rarity));
}

// The pointer to a member tells which field of an entry holds the card's ID, so one template
// serves riders, parts and drinks. Parameters are taken by value since the coroutine can be
// suspended: the pack's fields are copied in, and the pack itself is not needed afterwards.
template <class TBundles, class TCards, class Entry>
Task<std::vector<CardDropEntry>> ListCards(int mostCards, DropBundleType type, Quality quality,
                                           std::uint16_t serieID, Copies copies,
                                           std::uint16_t Entry::* id) {
    std::vector<CardDropEntry> list;
    std::vector<Task<Engine::Share<Engine::Picture>>> icons;  // all on their way at once
    if (mostCards == 0) co_return list;
    const auto rate = DropRateDataBase::GetInstance()->GetDropRateBySerie(serieID);
    if (!rate) co_return list;
    // A reference into the rates, which the local pointer keeps alive. GetDropWeights throws for a
    // quality without weights.
    const auto& weights = rate->GetDropWeights(quality);
    const auto bundle = TBundles::GetInstance()->GetBundleByType(type);
    const std::vector<float> shares = SerieDatabase::GetInstance()->GetDataByID(serieID)->DropRates;
    const float total = std::accumulate(shares.begin(), shares.end(), 0.0f);
    // Goes down from the series itself, as DrawPoolIndex does when it draws: for series 3, step 0
    // is pool 2 and step 1 is pool 1. The bound by serieID keeps the unsigned subtraction from
    // wrapping below pool 0. Pools are found by position, not by their Serie field.
    for (std::size_t below = 0; bundle && below < shares.size() && below < serieID; ++below) {
        const std::size_t place = serieID - 1 - below;
        if (place >= bundle->Pools.size()) continue;
        const DropPool<Entry>& pool = bundle->Pools[place];
        for (const Entry& entry : pool.Entries) {
            const auto card = TCards::GetInstance()->GetDataByID(entry.*id);
            const float multiplier = rate->DuplicateMultiplier.ValueOr(entry.Rarity, 1);
            // The cast cuts off fractions and the floor is one copy: 3 drawn at 1.5 give 4, 2
            // drawn at 0.25 give 1.
            const auto count = [&](std::uint16_t drawn) {
                return static_cast<std::uint32_t>(
                    std::max(multiplier * static_cast<float>(drawn), 1.0f));
            };
            CardDropEntry line;
            line.Name = NameOf(*card);
            line.Rarity = entry.Rarity;
            // Rarity, series and card are multiplied. Dividing by the total means the shares need
            // not add up to 1: weight 60, share 3 of 4 and four cards of that rarity give 60 *
            // 0.75 * 0.25 = 11.25.
            line.Weight = weights.ValueOr(entry.Rarity, 0) * shares[below] / total *
                          ShareOf(pool, entry.Rarity);
            line.MinDuplicates = count(copies.Min);
            line.MaxDuplicates = count(copies.Max);
            const auto same = std::ranges::find_if(list, [&](const CardDropEntry& present) {
                return present.Name == line.Name && present.Rarity == line.Rarity;
            });
            // A card met again only adds its weight. Its copies need no merging, because they
            // depend on the rarity alone, which is equal. Skipping the icon too keeps both lists
            // at the same length.
            if (same != list.end()) {
                same->Weight += line.Weight;
                continue;
            }
            icons.push_back(card->GetSpriteAsync());
            list.push_back(std::move(line));
        }
    }
    for (std::size_t i = 0; i < list.size(); ++i)
        list[i].Icon = co_await icons[i];
    co_return list;
}

template <class TBundles>
Task<std::vector<CurrencyDropEntry>> ListCurrency(int mostDraws, DropBundleType type,
                                                  Quality quality, std::uint16_t serieID,
                                                  CurrencyType currency) {
    std::vector<CurrencyDropEntry> list;
    if (mostDraws == 0) co_return list;
    const auto rate = DropRateDataBase::GetInstance()->GetDropRateBySerie(serieID);
    const auto bundle = TBundles::GetInstance()->GetBundleByType(type);
    // Without pools GetPoolIndexForSerie still returns 0, so the empty case has to be stopped
    // before the indexing below.
    if (!rate || !bundle || bundle->Pools.empty()) co_return list;
    for (const CurrencyPoolEntry& entry :
         bundle->Pools[bundle->GetPoolIndexForSerie(serieID)].Entries) {
        CurrencyDropEntry line;
        // The local bundle pointer keeps the entries alive while this waits. The icon depends on
        // the amount, so each line asks for its own.
        line.Icon = co_await CurrencyUtils::GetCurrencyIcon(entry.Amount, currency);
        line.Name = CurrencyUtils::GetCurrencyNameKey(currency);
        line.Rarity = entry.Rarity;
        line.Weight = rate->GetDropWeights(quality).ValueOr(entry.Rarity, 0);
        line.Currency = currency;
        line.Amount = entry.Amount;
        list.push_back(std::move(line));
    }
    co_return list;
}

}  // namespace

Task<std::vector<CardDropEntry>> BoosterData::GetPilotDropEntry(std::uint16_t serieID) const {
    return ListCards<PilotDropBundleDatabase, PilotDatabase>(
        MaxRider, RiderBundle, Quality, serieID, {MinRiderDuplicate, MaxRiderDuplicate},
        &PilotPoolEntry::PilotID);
}

Task<std::vector<CardDropEntry>> BoosterData::GetPartDropEntry(std::uint16_t serieID) const {
    return ListCards<PartDropBundleDatabase, BikePartDatabase>(
        MaxPart, PartBundle, Quality, serieID, {MinPartDuplicate, MaxPartDuplicate},
        &PartPoolEntry::PartID);
}

Task<std::vector<CardDropEntry>> BoosterData::GetDrinkDropEntry(std::uint16_t serieID) const {
    return ListCards<DrinkDropBundleDatabase, DrinkDatabase>(
        MaxDrink, DrinkBundle, Quality, serieID, {MinDrinkDuplicate, MaxDrinkDuplicate},
        &DrinkPoolEntry::DrinkID);
}

Task<std::vector<CurrencyDropEntry>> BoosterData::GetSoftCurrencyDropEntry(
    std::uint16_t serieID) const {
    return ListCurrency<SoftCurrencyDropBundleDatabase>(MaxSoft, SoftBundle, Quality, serieID,
                                                        CurrencyType::SOFT);
}

Task<std::vector<CurrencyDropEntry>> BoosterData::GetHardCurrencyDropEntry(
    std::uint16_t serieID) const {
    return ListCurrency<HardCurrencyDropBundleDatabase>(MaxHard, HardBundle, Quality, serieID,
                                                        CurrencyType::HARD);
}

}  // namespace Orvane::Boosters
