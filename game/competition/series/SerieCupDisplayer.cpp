/*
 * Writes the player's trophies in a series against its MaxTrophy. Badges without the label are
 * left alone, before any record or table is read. The count is written as it is stored, without a
 * cap at the maximum.
 */
#include "game/competition/series/SerieCupDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(SerieCupDisplayer);

void SerieCupDisplayer::Load(std::uint16_t serieID) {
    if (!_currentTrophyText) return;
    const auto& series = GameStateSystem::GameState::Current().SeriesPlayerData;
    _currentTrophyText->SetText(
        fmt::format("{}/{}", series->GetSerieTrophiesCount(serieID),
                    SerieDatabase::GetInstance()->GetDataByID(serieID)->MaxTrophy));
}

}  // namespace Orvane
