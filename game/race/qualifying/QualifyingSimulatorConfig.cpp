/*
 * Registers the settings of the simulated qualifying as a data asset and builds its lookup of
 * weights once they are read.
 */
#include "game/race/qualifying/QualifyingSimulatorConfig.h"

#include "engine/assets/RegisterData.h"

namespace Orvane::Race {

REGISTER_DATA(QualifyingSimulatorConfig);

// Counts repeated stats as well: weights 1 and 2 for one stat total 3, while the lookup keeps 1.
std::int32_t QualifyingSimulatorConfig::GetTotalWeights() const {
    std::int32_t total = 0;
    for (const StatWeightEntry& entry : Weights)
        total += entry.Weight;
    return total;
}

void QualifyingSimulatorConfig::OnRead() {
    _statsWeight.Clear();
    for (const StatWeightEntry& entry : Weights)
        if (!_statsWeight.Contains(entry.Type))
            _statsWeight.Set(entry.Type, static_cast<float>(entry.Weight));
}

}  // namespace Orvane::Race
