/*
 * Finds the two text keys by which stat limits are looked up: the series from the party, the
 * league from the saved game.
 */
#include "game/race/stats/CompetitionLevel.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/Party.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/LeagueGameStateData.h"
#include "game/tables/competition/LeagueData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane::Race {

namespace {

// The tutorial's is in no table: it counts as the first one.
const std::string& NameOf(const SerieData& serie) {
    constexpr std::uint16_t First = 1;
    const SerieDatabase& series = *SerieDatabase::GetInstance();
    // The name comes from the table's row, not from the serie passed in, so an ID the table lacks
    // yields the name of row 1.
    return series.GetDataByID(series.Find(serie.ID) ? serie.ID : First)->NameKey;
}

}  // namespace

CompetitionLevel CompetitionLevel::Of(const Parties::Party& party) {
    CompetitionLevel level;
    if (const std::shared_ptr<SerieData> serie = party.GetSerie()) level.Serie = NameOf(*serie);
    // Asked first, as a race may run without saved records.
    if (Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>())
        level.League = Record<LeagueGameStateData>().GetLeagueData()->NameKey;
    return level;
}

}  // namespace Orvane::Race
