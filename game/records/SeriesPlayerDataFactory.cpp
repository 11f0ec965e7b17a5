/*
 * Builds series records from the catalogue, either empty or filled with a number of trophies. Both
 * ways rest on AddMissingSeries, which goes by ID: it leaves present entries alone, appends the
 * others in catalogue order and adds nothing when called again.
 */
#include "game/records/SeriesPlayerDataFactory.h"

#include <algorithm>

#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::GameStateSystem::SeriesPlayerDataFactory {

Engine::Share<SeriesPlayerData> CreateDefaultSeriesTrophy() {
    const auto series = Engine::MakeShare<SeriesPlayerData>();
    AddMissingSeries(*series);
    return series;
}

Engine::Share<SeriesPlayerData> CreateSeriesWith(std::int32_t trophies) {
    const auto series = CreateDefaultSeriesTrophy();
    std::int32_t left = trophies;
    for (SeriePlayerData& serie : series->seriesPlayerData) {
        const auto row = SerieDatabase::GetInstance()->GetDataByID(serie.ID);
        // Compared with the whole number, not with what is left, as unlocking goes by the total.
        serie.Discovered = trophies >= static_cast<std::int32_t>(row->TrophyToUnlock);
        // Fills one series before the next: 250 trophies with room for 100 in each become 100, 100
        // and 50.
        serie.Trophy = std::min(left, static_cast<std::int32_t>(row->MaxTrophy));
        left -= serie.Trophy;
        // Overwritten on the way, so the last discovered series remains.
        if (serie.Discovered) series->LastPlayedSerieID = serie.ID;
    }
    return series;
}

void AddMissingSeries(SeriesPlayerData& series) {
    for (const SerieDatabase::Row& serie : SerieDatabase::GetInstance()->Items())
        if (!series.GetSeriePlayerDataBySerieID(serie->ID))
            series.seriesPlayerData.emplace_back(*serie);
}

}  // namespace Orvane::GameStateSystem::SeriesPlayerDataFactory
