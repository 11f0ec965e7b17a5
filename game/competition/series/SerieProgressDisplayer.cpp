#include "game/competition/series/SerieProgressDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(SerieProgressDisplayer);

float SerieProgress(std::int32_t trophies, std::uint32_t maxTrophy) {
    if (trophies <= 0 || maxTrophy == 0) return 0;
    return std::min(static_cast<float>(trophies) / static_cast<float>(maxTrophy), 1.0f);
}

void SerieProgressDisplayer::DisplaySerieProgress(std::uint16_t serieID, bool showMinTrophy) {
    const std::shared_ptr<SerieData> serie = SerieDatabase::GetInstance()->GetDataByID(serieID);
    const auto& progress = GameStateSystem::GameState::Current().SeriesPlayerData;
    const std::int32_t trophies = progress->GetSerieTrophiesCount(serieID);
    const std::int64_t begin = serie->TrophyToUnlock;

    _minTrophyText->SetText(std::to_string(begin));
    _minTrophyText->GetObject().SetActive(showMinTrophy);
    _maxTrophyText->SetText(std::to_string(begin + serie->MaxTrophy));

    const float filled = SerieProgress(trophies, serie->MaxTrophy);
    _progressImage->SetAnchors({0, 0}, {filled, 1});
    _progressImage->SetOffsets({0, 0}, {0, 0});
    _currentTrophyMarker->SetAnchors({filled, 0.5f}, {filled, 0.5f});
    if (_currentTrophyText) _currentTrophyText->SetText(std::to_string(begin + trophies));
    _currentTrophyMarker->GetObject().SetActive(serieID == progress->GetMostAdvancedSerieID());
}

}  // namespace Orvane
