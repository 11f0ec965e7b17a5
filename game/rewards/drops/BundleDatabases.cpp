/*
 * Replaces the series bundles of riders and parts with ones built from the card tables, after the
 * other bundles have been read.
 */
#include "game/rewards/drops/BundleDatabases.h"

#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Drop::Bundles {
namespace {

/// A pool for each series with the cards that belong to it.
template <class TBundle, class TCards>
std::shared_ptr<TBundle> BundleOfSeries() {
    const auto cards = TCards::GetInstance()->Items();
    auto bundle = std::make_shared<TBundle>();
    for (const SerieDatabase::Row& serie : SerieDatabase::GetInstance()->Items()) {
        // A series without cards gets a pool too, so that positions keep following the series
        // table.
        auto& pool = bundle->Pools.emplace_back();
        pool.Serie = static_cast<std::uint8_t>(serie->ID);
        for (const auto& card : cards)
            if (card->SerieID == serie->ID) pool.Entries.push_back({card->ID, card->Rarity});
    }
    return bundle;
}

}  // namespace

void PilotDropBundleDatabase::LoadDatas() {
    BundleDatabase::LoadDatas();
    // Has to come after the base has set its rows. The new bundle keeps ID 0, the value of SERIES,
    // by which it is looked up.
    Add(BundleOfSeries<PilotDropBundle, PilotDatabase>());
}

void PartDropBundleDatabase::LoadDatas() {
    BundleDatabase::LoadDatas();
    Add(BundleOfSeries<PartDropBundle, BikePartDatabase>());
}

}  // namespace Orvane::Drop::Bundles
