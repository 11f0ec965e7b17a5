/*
 * Looks up tyre data by compound and turns a series' place into a difficulty.
 */
#include "game/race/strategy/AIStrategyConfig.h"

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Race {

REGISTER_DATA(AIStrategyConfig);

const RaceTireData* AIStrategyConfig::GetTireData(TireType type) const {
    const auto data = std::ranges::find(Tires, type, &RaceTireData::Type);
    // Points into Tires, so it holds only until that list changes.
    if (data != Tires.end()) return &*data;
    Engine::Log::Error(
        fmt::format("Tire data not found for tire type: {}", Engine::EnumName(type)));
    return nullptr;
}

float AIStrategyConfig::EvaluateDifficulty(int serieID) const {
    const std::size_t series = SerieDatabase::GetInstance()->Items().size();
    // The casts keep the fraction: series 5 of 10 reads the curve at 0.5, where whole numbers
    // would give 0.
    return DifficultyCurve.At(static_cast<float>(serieID) / static_cast<float>(series));
}

}  // namespace Orvane::Race
