/*
 * Builds a bike from its model and its numbered parts. The constructor looks the parts up, adds
 * their stats at their levels, and keeps that sum twice: once fixed, and once as the stats that
 * may be adjusted and that the score counts.
 */
#include "game/records/teams/Bike.h"

#include "game/core/utils/DataUtils.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/StatsUtils.h"

namespace Orvane::Bikes {
namespace {

using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

std::vector<std::shared_ptr<BikePartData>> FindParts(const std::vector<IDWithLevel>& idLevels) {
    std::vector<std::shared_ptr<BikePartData>> parts;
    for (const IDWithLevel idLevel : idLevels)
        parts.push_back(BikePartDatabase::GetInstance()->GetDataByID(GetItemID(idLevel)));
    return parts;
}

StatsSystem::StatValues AddUp(const std::vector<std::shared_ptr<BikePartData>>& parts,
                              const std::vector<IDWithLevel>& idLevels) {
    StatsSystem::StatValues sum;
    // Both lists run in step, so part i takes its level from entry i. Two parts that give 5 and 7
    // to one stat make 12.
    for (std::size_t i = 0; i < parts.size(); ++i)
        for (const auto& [type, value] : parts[i]->GetStatsAt(GetLevelFromID(idLevels[i])))
            sum[type] += value;
    return sum;
}

}  // namespace

// Members are set in the order of their declaration, and each builds on the one before. The
// parameter has been moved from by then, so Parts must read the member.
Bike::Bike(std::shared_ptr<BikeData> data, std::vector<IDWithLevel> partsIDLevel)
    : Data(std::move(data)),
      PartsIDLevel(std::move(partsIDLevel)),
      Parts(FindParts(PartsIDLevel)),
      UnlimitedStats(AddUp(Parts, PartsIDLevel)),
      Stats(UnlimitedStats) {}

void Bike::SetTireType(TirePosition position, TireType tire) {
    (position == TirePosition::FRONT ? FrontTire : RearTire) = tire;
}

std::uint32_t Bike::GetScore() const {
    return StatsSystem::StatsUtils::Sum(Stats);
}

}  // namespace Orvane::Bikes
