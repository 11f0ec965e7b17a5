#pragma once

#include "game/bike/model/StatsConfig.h"
#include "game/race/qualifying/QualifyingSimulatorConfig.h"
#include "game/race/stats/CompetitionLevel.h"
#include "game/race/stats/RankedPilots.h"

namespace Orvane::Race {

/// Gives riders the lap times of a qualifying that nobody rides: by their bikes and their skill,
/// with a little luck.
class QualifyingSimulator {
public:
    QualifyingSimulator(Engine::Share<Parties::Party> party,
                        const QualifyingSimulatorConfig& config);

    /// In s, with so much luck. The rider is one of the participant's.
    float ComputeQualifyingTime(const Parties::Participant& participant, const Pilot& pilot,
                                float luck) const;
    /// Each rider in the participants' order, who then has his time. The duel's qualifying has
    /// begun, and its end ranks them.
    void ComputeAll() const;

private:
    const CommonInventoryStatLimiter* LimiterOf(const StatsConfig& config) const;
    float BikePerformance(const Pilot& pilot, bool isPlayer) const;
    float Skill(const Parties::Participant& participant, const Pilot& pilot) const;

    const Engine::Share<Parties::Party> _party;
    const QualifyingSimulatorConfig& _config;
    const std::shared_ptr<TrackData> _track;
    const RankedPilots _playerPilots;
    const CompetitionLevel _level;
};

}  // namespace Orvane::Race
