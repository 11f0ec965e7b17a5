#pragma once

#include "game/race/parties/Party.h"
#include "game/race/strategy/AIStrategyConfig.h"

namespace Orvane::Race {

/// Chooses tyres that last for about as long as the race. The better a team, the less often it is
/// wrong.
class AITireSelection {
public:
    AITireSelection(const AIStrategyConfig& config, const Parties::Party& party, float difficulty);

    /// Each a draw of its own. A circuit may be harder on one than on the other.
    TireType ChooseFrontTire() const;
    TireType ChooseRearTire() const;

    /// From 0 to 1, which fits a way of this many metres best.
    float ScoreTireType(TireType type, float totalTrackLength) const;

private:
    TireType GetTireType(IntensityLevel intensityLevel) const;

    const AIStrategyConfig& _config;
    const float _difficulty;
    const std::shared_ptr<TrackData> _track;
    const float _raceLength;  // m of the real circuit
    const bool _isWet;
};

}  // namespace Orvane::Race
