#include "game/race/stats/CompetitionLevel.h"

#include "game/core/service/ServiceLocator.h"
#include "game/race/parties/Party.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/LeagueGameStateData.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane::Race {

CompetitionLevel CompetitionLevel::Of(const Parties::Party& party) {
    CompetitionLevel level;
    if (const std::shared_ptr<SerieData> serie = party.GetSerie()) level.Serie = serie->NameKey;
    if (Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>())
        level.League = Record<LeagueGameStateData>().GetLeagueData()->NameKey;
    return level;
}

}  // namespace Orvane::Race
