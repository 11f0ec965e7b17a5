#include "game/records/SeriesPlayerDataFactory.h"

#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::GameStateSystem::SeriesPlayerDataFactory {

Engine::Share<SeriesPlayerData> CreateDefaultSeriesTrophy() {
    const auto series = Engine::MakeShare<SeriesPlayerData>();
    AddMissingSeries(*series);
    return series;
}

void AddMissingSeries(SeriesPlayerData& series) {
    for (const SerieDatabase::Row& serie : SerieDatabase::GetInstance()->Items())
        if (!series.GetSeriePlayerDataBySerieID(serie->ID))
            series.seriesPlayerData.emplace_back(*serie);
}

}  // namespace Orvane::GameStateSystem::SeriesPlayerDataFactory
