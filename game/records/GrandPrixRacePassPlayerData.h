#pragma once

#include "game/records/RacePassPlayerData.h"
#include "game/terms/GrandPrixSession.h"

namespace Orvane::GameStateSystem {

/// The race pass of one weekend, which the best points of its sessions feed. It is saved with the
/// weekend.
class GrandPrixRacePassPlayerData : public RacePassPlayerData {
public:
    explicit GrandPrixRacePassPlayerData(std::uint16_t grandPrixID = 0);

    std::uint16_t GrandPrixID;
    // The best of each session.
    std::uint32_t QualifyingPoints = 0;
    std::uint32_t SprintPoints = 0;
    std::uint32_t MainRacePoints = 0;

    std::shared_ptr<const RacePass::RacePassSeasonData> GetPassData() const override;

    /// Answers by how much the session's best has grown.
    std::uint32_t AddSessionPoints(GrandPrixSession session, std::uint32_t points);
    std::uint32_t GetBestPoints(GrandPrixSession session) const;
    std::uint32_t GetTotalGrandPrixPoints() const {
        return QualifyingPoints + SprintPoints + MainRacePoints;
    }
    std::string ToString() const;

private:
    BOOST_DESCRIBE_CLASS(GrandPrixRacePassPlayerData, (RacePassPlayerData),
                         (GrandPrixID, QualifyingPoints, SprintPoints, MainRacePoints), (), ())
};

}  // namespace Orvane::GameStateSystem
