/*
 * Tells the highest series ID and which features a series has reached, and lets each series
 * resolve its tracks once the table is read.
 */
#include "game/tables/competition/SerieDatabase.h"

#include <algorithm>

namespace Orvane {

std::uint16_t SerieDatabase::GetMaxSerieID() const {
    const std::vector<std::uint16_t> ids = IDs();
    // std::ranges::max needs at least one element; 0 is no series, as IDs start at 1.
    return ids.empty() ? 0 : std::ranges::max(ids);
}

bool SerieDatabase::SerieHasFeature(std::uint16_t id, SerieFeature feature) const {
    // A feature of series 3 is found for 3 and 5, not for 2.
    for (const std::shared_ptr<SerieData>& serie : Items())
        if (serie->ID <= id && serie->UnlockedFeature == feature) return true;
    return false;
}

// One whose feature only a newer game has is raced all the same.
Engine::JsonReader SerieDatabase::Reader() {
    return OneByOne<std::optional<SerieFeature>>(Database::Reader());
}

void SerieDatabase::LoadDatas() {
    Database::LoadDatas();
    for (const std::shared_ptr<SerieData>& serie : Items())
        serie->Initialize();
}

}  // namespace Orvane
