#pragma once

#include "game/records/RacePassPlayerData.h"
#include "game/records/boosts/Modifier.h"

namespace Orvane::GameStateSystem {

/// The race pass of the season, which duels and rewards feed.
class SeasonRacePassPlayerData : public RacePassPlayerData {
public:
    SeasonRacePassPlayerData();

    std::uint16_t SeasonID = 0;
    std::uint32_t WheelSpinTokenClaimed = 0;  // bonus levels that are exchanged already

    std::shared_ptr<const RacePass::RacePassSeasonData> GetPassData() const override;
    /// Wheel tokens: one for each level beyond the last one of the pass.
    std::uint32_t CountTokensToClaim() const;

    /// Answers what was added, boosts included: nothing in the tutorial.
    std::uint32_t AddRacePoints(std::uint32_t points) const;
    void AddRacePointModifier(TempModifier& modifier) const;
    void RemoveRacePointModifier(const TempModifier& modifier) const;

    /// The boosts go on.
    void ResetForSeason(std::uint16_t newSeasonID) const;
    std::string ToString() const;

private:
    void ResetProgression() override;

    Modifier _racePointModifiers;

    BOOST_DESCRIBE_CLASS(SeasonRacePassPlayerData, (RacePassPlayerData),
                         (SeasonID, WheelSpinTokenClaimed), (), ())
};

}  // namespace Orvane::GameStateSystem
