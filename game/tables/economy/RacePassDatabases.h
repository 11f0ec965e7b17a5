#pragma once

#include "game/core/data/Database.h"
#include "game/tables/Keys.h"
#include "game/tables/economy/RacePassSeasonData.h"

namespace Orvane::RacePass {

/// Without a table there is no pass, and points only add up until there is one.
template <class TData, class TDatabase>
class RacePassDatabase : public Database<TData, TDatabase> {
public:
    /// None beyond the pass, and without one.
    const RacePassLevelData* GetLevelByIndex(std::uint16_t passID, std::int32_t index) const {
        const std::shared_ptr<TData> pass = this->Find(passID);
        if (!pass || index < 0 || index >= std::ssize(pass->racePassLevels)) return nullptr;
        return &pass->racePassLevels[static_cast<std::size_t>(index)];
    }

protected:
    void LoadDatas() override {
        Database<TData, TDatabase>::LoadDatas();
        if (this->IsEmpty())
            Engine::Log::Warning(fmt::format("No race pass data found for key {}", this->Key()));
    }
    Engine::JsonReader Reader() override {
        return this->template OneByOne<std::shared_ptr<RewardSystem::Reward>>(
            Database<TData, TDatabase>::Reader());
    }
};

class RacePassSeasonDatabase : public RacePassDatabase<RacePassSeasonData, RacePassSeasonDatabase> {
public:
    /// All seasons share it. None when the table lacks it.
    std::shared_ptr<RacePassSeasonData> GetSeasonRacePass() const { return this->Find(0); }
    std::uint32_t GetCurrentSeasonRacePassMaxLevel() const {
        const std::shared_ptr<RacePassSeasonData> pass = GetSeasonRacePass();
        return pass ? static_cast<std::uint32_t>(pass->racePassLevels.size()) : 0;
    }

private:
    std::string_view Key() const override { return Keys::RACE_PASSES; }
};

class GrandPrixRacePassDatabase
    : public RacePassDatabase<GrandPrixRacePassData, GrandPrixRacePassDatabase> {
public:
    /// The next use reads it again.
    static void Reset() { Drop(); }

    /// The first one for a weekend without a pass of its own.
    std::shared_ptr<GrandPrixRacePassData> GetGrandPrixRacePass(std::uint16_t grandPrixID) const;

private:
    std::string_view Key() const override { return Keys::GRAND_PRIX_RACE_PASSES; }
    void LoadDatas() override;
};

/// The levels of the last season's pass, for remote tables that still bring them.
class PreviousRacePassDatabase : public Database<RacePassLevelData, PreviousRacePassDatabase> {
    std::string_view Key() const override { return Keys::PREVIOUS_RACE_PASSES; }
};

}  // namespace Orvane::RacePass
