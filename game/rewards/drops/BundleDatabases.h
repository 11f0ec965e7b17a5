#pragma once

#include <algorithm>

#include "game/rewards/Keys.h"
#include "game/rewards/drops/DropBundles.h"

namespace Orvane::Drop::Bundles {

/// Bundles by their type. A table that is missing has none.
template <class TBundle, class TDatabase>
class BundleDatabase : public Database<TBundle, TDatabase> {
public:
    /// None while it has to wait.
    std::shared_ptr<TBundle> GetBundleByType(DropBundleType type) const {
        const auto id = static_cast<std::uint16_t>(type);
        return this->IsAwaited(id) ? nullptr : this->GetDataByID(id);
    }

protected:
    using Entry = typename decltype(TBundle::Pool::Entries)::value_type;

    void LoadDatas() override {
        auto rows = DataLoadingHelper::LoadDatas<TBundle>(this->Key(), this->Reader());
        if (!rows) rows.emplace();
        for (const std::unique_ptr<TBundle>& bundle : *rows) {
            if (!bundle) continue;
            bundle->ID = static_cast<std::uint16_t>(bundle->BundleType);
            for (auto& pool : bundle->Pools)
                std::erase(pool.Entries, Entry());  // what can't be read
            // Of a bundle without anything in it packs know that they have to wait.
            if (std::ranges::all_of(bundle->Pools, [](auto& pool) { return pool.Entries.empty(); }))
                bundle->Pools.clear();
        }
        this->SetDatas(std::move(*rows));
    }
    // What only a newer game can draw is no reason to draw nothing.
    Engine::JsonReader Reader() override {
        return DataLoadingHelper::OneByOne<Entry>(this->Key(),
                                                  Database<TBundle, TDatabase>::Reader());
    }
};

/// The bundle of the series holds all riders, whatever the table says.
class PilotDropBundleDatabase : public BundleDatabase<PilotDropBundle, PilotDropBundleDatabase> {
    std::string_view Key() const override { return Keys::PILOT_BUNDLES; }
    void LoadDatas() override;
};

/// The bundle of the series holds all parts, whatever the table says.
class PartDropBundleDatabase : public BundleDatabase<PartDropBundle, PartDropBundleDatabase> {
    std::string_view Key() const override { return Keys::PART_BUNDLES; }
    void LoadDatas() override;
};

class DrinkDropBundleDatabase : public BundleDatabase<DrinkDropBundle, DrinkDropBundleDatabase> {
    std::string_view Key() const override { return Keys::DRINK_BUNDLES; }
};

class SoftCurrencyDropBundleDatabase
    : public BundleDatabase<CurrencyDropBundle, SoftCurrencyDropBundleDatabase> {
    std::string_view Key() const override { return Keys::SOFT_CURRENCY_BUNDLES; }
};

class HardCurrencyDropBundleDatabase
    : public BundleDatabase<CurrencyDropBundle, HardCurrencyDropBundleDatabase> {
    std::string_view Key() const override { return Keys::HARD_CURRENCY_BUNDLES; }
};

}  // namespace Orvane::Drop::Bundles
