#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "game/terms/StatsType.h"

namespace Orvane::Race {

struct StatWeightEntry {
    StatsSystem::StatsType Type{};
    std::int32_t Weight = 0;

    BOOST_DESCRIBE_CLASS(StatWeightEntry, (), (Type, Weight), (), ())
};

/// How much skill is worth in a simulated qualifying.
class QualifyingSimulatorConfig : public Engine::DataAsset {
public:
    float MaxMalusTime = 10;  // s that the weakest team loses on a lap
    // Kept for the designers: no lap time depends on them.
    std::vector<StatWeightEntry> Weights{
        {.Type = StatsSystem::StatsType::QUALIFICATION, .Weight = 1}};

    /// Of two entries for one stat the first counts.
    const StatsSystem::StatWeights& StatsWeight() const { return _statsWeight; }
    std::int32_t GetTotalWeights() const;

    void OnRead() override;

private:
    StatsSystem::StatWeights _statsWeight;

    BOOST_DESCRIBE_CLASS(QualifyingSimulatorConfig, (DataAsset), (MaxMalusTime, Weights), (), ())
};

}  // namespace Orvane::Race
