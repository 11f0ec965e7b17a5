/*
 * Loads the wheel's table and files its series by ID, so that a series number past the end still
 * finds the last one.
 */
#include "game/economy/wheel/WheelDatabase.h"

#include <algorithm>

namespace Orvane::WheelSpin {

std::shared_ptr<WheelSpinSeriesReward> WheelDatabase::GetSeries(std::uint16_t seriesID) const {
    if (IsEmpty()) return nullptr;
    // Relies on IDs that run from 0 without gaps: with 0 to 4, series 7 gives 4.
    const std::size_t last = IDs().size() - 1;
    return GetDataByID(static_cast<std::uint16_t>(std::min<std::size_t>(seriesID, last)));
}

void WheelDatabase::LoadDatas() {
    using Prize = std::shared_ptr<RewardSystem::Reward>;
    // If loading fails, a default definition takes its place, so Rewards() can still be read.
    _rewards = DataLoadingHelper::LoadDataOneByOne<WheelSpinDefinition, Prize>(Key()).value_or(
        WheelSpinDefinition());
    Empty();
    for (const std::shared_ptr<WheelSpinSeriesReward>& serie : _rewards.Series) {
        if (!serie) continue;
        // Set before Add, so that the row already bears its number when it is filed.
        serie->ID = serie->SeriesID;
        Add(serie);
    }
}

}  // namespace Orvane::WheelSpin
