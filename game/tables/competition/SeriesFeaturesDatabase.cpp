/*
 * Finds the row that presents a feature by going through the table; the first match counts.
 */
#include "game/tables/competition/SeriesFeaturesDatabase.h"

namespace Orvane {

std::shared_ptr<SerieFeatureData> SeriesFeaturesDatabase::GetSerieFeature(
    SerieFeature feature) const {
    for (std::shared_ptr<SerieFeatureData>& row : Items())
        if (row->SerieFeature == feature) return std::move(row);
    return nullptr;
}

}  // namespace Orvane
