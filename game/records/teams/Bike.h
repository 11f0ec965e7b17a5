#pragma once

#include <memory>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Share.h"
#include "game/core/utils/DataUtils.h"
#include "game/tables/cards/BikeData.h"
#include "game/tables/cards/BikePartData.h"
#include "game/terms/TirePosition.h"
#include "game/terms/TireType.h"

namespace Engine {
class Object;
}

namespace Orvane::Bikes {

/// One rider's bike: a model with parts, and tyres for the next race.
class Bike : public Engine::Counted {
public:
    /// Parts as numbers with levels.
    Bike(std::shared_ptr<BikeData> data, std::vector<IDWithLevel> partsIDLevel);

    const std::shared_ptr<BikeData> Data;
    const std::vector<IDWithLevel> PartsIDLevel;
    const std::vector<std::shared_ptr<BikePartData>> Parts;  // in the same order
    const StatsSystem::StatValues UnlimitedStats;            // of the parts together
    StatsSystem::StatValues Stats;                           // as they count in a race

    TireType FrontTire = TireType::SOFT;
    TireType RearTire = TireType::SOFT;
    Engine::Ref<Engine::Object> Object;  // in the race's scene

    void SetTireType(TirePosition position, TireType tire);
    std::uint32_t GetScore() const;
    /// It counts for more or less than its parts.
    bool IsAdjusted() const { return Stats != UnlimitedStats; }
};

}  // namespace Orvane::Bikes
