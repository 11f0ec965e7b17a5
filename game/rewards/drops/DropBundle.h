#pragma once

#include <fmt/format.h>

#include <memory>

#include "engine/base/Log.h"
#include "game/core/utils/WeightedPick.h"
#include "game/rewards/drops/DropBundleType.h"
#include "game/rewards/drops/DropPool.h"
#include "game/rewards/drops/DropRateDataBase.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/tables/economy/Reward.h"

namespace Orvane::Drop::Bundles {

/// Draws rewards of one class from pools, one for each series. First comes the rarity, then how
/// many series below the player's own it is taken from, then the entry. What can't be had there is
/// taken from a lower series, and then from a lower rarity.
template <class Entry, class TReward>
class DropBundle {
public:
    using Pool = DropPool<Entry>;
    using DropWeights = Engine::OrderedMap<Rarity, float>;
    using Rewards = std::vector<std::shared_ptr<TReward>>;

    virtual ~DropBundle() = default;

    std::uint16_t ID = 0;  // that of its type
    DropBundleType BundleType = DropBundleType::SERIES;
    std::vector<Pool> Pools;

    /// As many as asked for, while there are entries: none comes twice, and where nothing plainer
    /// is left, the next rarer one does. Without weights those of a silver pack count.
    Rewards Sample(std::uint16_t serieID, const DropWeights* dropWeights, int sampleCount) const {
        Rewards rewards;
        if (Pools.empty()) {
            Engine::Log::Error(fmt::format("No pools available in drop bundle of type {}", Name()));
            return rewards;
        }
        std::shared_ptr<Rate::DropRate> silver;
        if (!dropWeights) {
            Engine::Log::Info(
                fmt::format("No drop weights provided for drop bundle of type {}. "
                            "Falling back to SILVER drop weights.",
                            Name()));
            silver = Rate::DropRateDataBase::GetInstance()->GetDropRateBySerie(serieID);
            if (!silver) return rewards;
            dropWeights = &silver->GetDropWeights(Boosters::Quality::SILVER);
        }
        typename Pool::Drawn drawn;
        for (int i = 0; i < sampleCount; ++i) {
            const Rarity rarity = Utils::GetRandom(*dropWeights);
            const int pool = DrawPoolIndex(serieID);
            const Entry* entry = FetchItem(pool, rarity, drawn);
            if (!entry) entry = FetchRarerItem(pool, rarity, drawn);
            if (!entry) continue;
            drawn.push_back(entry);
            rewards.push_back(CreateRewardFromEntry(*entry));
        }
        return rewards;
    }

    /// None when there is nothing so plain.
    std::shared_ptr<TReward> SampleForRarity(std::uint16_t serieID, Rarity rarity) const {
        const Entry* entry = FetchItem(DrawPoolIndex(serieID), rarity, {});
        return entry ? CreateRewardFromEntry(*entry) : nullptr;
    }

    const Entry* FetchItem(int poolIndex, Rarity rarity,
                           const typename Pool::Drawn& excludeEntries) const {
        if (Pools.empty()) return nullptr;
        const int last = static_cast<int>(Pools.size()) - 1;
        if (poolIndex < 0 || poolIndex > last)
            Engine::Log::Warning(
                fmt::format("Invalid pool index {} for drop bundle of type {}", poolIndex, Name()));
        for (int level = static_cast<int>(rarity); level >= 0; --level) {
            if (const Entry* entry =
                    FetchOfRarity(poolIndex, static_cast<Rarity>(level), excludeEntries))
                return entry;
            Engine::Log::Info(
                fmt::format("[BOOSTER CONTENT CREATION] No entry found in any pool for drop bundle "
                            "of type {} with rarity {}. Trying to fetch from lower rarity.",
                            Name(), Engine::EnumName(static_cast<Rarity>(level))));
        }
        return nullptr;
    }

    /// The pool of the highest series up to this one.
    std::size_t GetPoolIndexForSerie(std::uint16_t serieID) const {
        std::size_t best = 0;
        int bestSerie = -1;
        for (std::size_t i = 0; i < Pools.size(); ++i) {
            if (Pools[i].Serie > serieID || Pools[i].Serie <= bestSerie) continue;
            best = i;
            bestSerie = Pools[i].Serie;
        }
        return best;
    }

    virtual std::shared_ptr<TReward> CreateRewardFromEntry(const Entry& entry) const = 0;

private:
    const Entry* FetchRarerItem(int poolIndex, Rarity rarity,
                                const typename Pool::Drawn& excludeEntries) const {
        if (rarity == Rarity::UNKNOWN) return nullptr;  // there was nothing to draw by
        for (int level = static_cast<int>(rarity) + 1; level <= static_cast<int>(Rarity::LEGENDARY);
             ++level)
            if (const Entry* entry =
                    FetchOfRarity(poolIndex, static_cast<Rarity>(level), excludeEntries))
                return entry;
        return nullptr;
    }
    /// From that pool or a lower one.
    const Entry* FetchOfRarity(int poolIndex, Rarity rarity,
                               const typename Pool::Drawn& excludeEntries) const {
        for (int i = std::clamp(poolIndex, 0, static_cast<int>(Pools.size()) - 1); i >= 0; --i)
            if (const Entry* entry =
                    Pools[static_cast<std::size_t>(i)].GetEntryOfRarity(rarity, excludeEntries))
                return entry;
        return nullptr;
    }

    std::string Name() const { return Engine::EnumName(BundleType); }
    static int DrawPoolIndex(std::uint16_t serieID) {
        const auto serie = SerieDatabase::GetInstance()->GetDataByID(serieID);
        return serieID - 1 - Utils::GetRandomIndex(serie->DropRates);
    }

    BOOST_DESCRIBE_CLASS(DropBundle, (), (BundleType, Pools), (), ())
};

}  // namespace Orvane::Drop::Bundles
