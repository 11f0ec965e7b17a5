/*
 * Keeps the wheel's definition whole, for what concerns all series, and offers its series as rows
 * of a database; both hold the same objects.
 */
#pragma once

#include "game/core/data/Database.h"
#include "game/economy/Keys.h"
#include "game/economy/wheel/WheelSpinDefinition.h"

namespace Orvane::WheelSpin {

class WheelDatabase : public Database<WheelSpinSeriesReward, WheelDatabase> {
public:
    /// The last one for a series beyond the table.
    std::shared_ptr<WheelSpinSeriesReward> GetSeries(std::uint16_t seriesID) const;
    const WheelSpinDefinition& Rewards() const { return _rewards; }

private:
    std::string_view Key() const override { return Keys::WHEEL_SPIN; }
    void LoadDatas() override;

    // LoadDatas assigns it anew, so a reference got from Rewards() shows the new content after a
    // reload.
    WheelSpinDefinition _rewards;
};

}  // namespace Orvane::WheelSpin
