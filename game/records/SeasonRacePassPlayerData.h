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
    static std::uint32_t AddRacePoints(std::uint32_t points);
    void AddRacePointModifier(TempModifier& modifier);
    void RemoveRacePointModifier(const TempModifier& modifier);

    /// The boosts go on.
    void ResetForSeason(std::uint16_t newSeasonID);
    std::string ToString() const;

private:
    void ResetProgression() override;

    Modifier _racePointModifiers;

    BOOST_DESCRIBE_CLASS(SeasonRacePassPlayerData, (RacePassPlayerData),
                         (SeasonID, WheelSpinTokenClaimed), (), ())
};

}  // namespace Orvane::GameStateSystem
