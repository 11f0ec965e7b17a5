#pragma once

#include "game/bike/model/RaceTiresData.h"

namespace Orvane::Race {

/// How the computer's teams race, from the easiest to the hardest.
class AIStrategyConfig : public Engine::DataAsset {
public:
    // By difficulty, from 0 to 1.
    Engine::Curve TireDegradationCriticalThreshold;  // durability below which they spare the tyres
    Engine::Curve StaminaWastingThreshold;           // what their riders keep for the last lap
    Engine::Curve StaminaAttackThreshold;            // from which they attack who is ahead
    Engine::Curve DriveModeUpdateFrequency;          // s between two decisions

    std::vector<RaceTireData> Tires;  // by which they choose: only how long each lasts counts
    Engine::Curve DifficultyCurve;    // by how far a series is on the ladder, from 0 to 1

    /// None, and a message, for a compound that isn't there.
    const RaceTireData* GetTireData(TireType type) const;
    float EvaluateDifficulty(int serieID) const;

private:
    BOOST_DESCRIBE_CLASS(AIStrategyConfig, (DataAsset),
                         (TireDegradationCriticalThreshold, StaminaWastingThreshold,
                          StaminaAttackThreshold, DriveModeUpdateFrequency, Tires, DifficultyCurve),
                         (), ())
};

}  // namespace Orvane::Race
