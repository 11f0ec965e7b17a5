/*
 * Draws one step of the series ladder: its bounds, how far it is filled and a marker for the
 * player. The series and the flag are remembered, so that a change of language can draw the step
 * again. Places are set as shares of the width, which are mirrored for languages read from the
 * right.
 */
#include "game/competition/series/SerieProgressDisplayer.h"

#include <algorithm>

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(SerieProgressDisplayer);

using Engine::RectTransform;

float SerieProgress(std::int32_t trophies, std::uint32_t maxTrophy) {
    if (trophies <= 0 || maxTrophy == 0) return 0;
    // 20 of 50 trophies give 0.4, and 60 of 50 stay at 1, so the bar never outgrows its frame.
    return std::min(static_cast<float>(trophies) / static_cast<float>(maxTrophy), 1.0f);
}

void SerieProgressDisplayer::OnCreated() {
    Engine::Localisation::LocaleSelected().Add(*this, [this](const auto&...) {
        // An ID of 0 means that no step has been asked for yet.
        if (_serieID) Show();
    });
}

void SerieProgressDisplayer::DisplaySerieProgress(std::uint16_t serieID, bool showMinTrophy) {
    _serieID = serieID;
    _showsMinTrophy = showMinTrophy;
    Show();
}

void SerieProgressDisplayer::Show() {
    const std::shared_ptr<SerieData> serie = SerieDatabase::GetInstance()->GetDataByID(_serieID);
    const auto& progress = GameStateSystem::GameState::Current().SeriesPlayerData;
    const std::int32_t trophies = progress->GetSerieTrophiesCount(_serieID);
    // Trophies are counted from the step's start, the labels from the ladder's. With
    // TrophyToUnlock 100, MaxTrophy 50 and 20 trophies, the labels read 100, 150 and 120.
    const std::int64_t begin = serie->TrophyToUnlock;

    _minTrophyText->SetText(std::to_string(begin));
    _minTrophyText->GetObject().SetActive(_showsMinTrophy);
    _maxTrophyText->SetText(std::to_string(begin + serie->MaxTrophy));

    const float filled = SerieProgress(trophies, serie->MaxTrophy);
    // The ladder climbs the way that the language reads, as its steps stand side by side.
    const bool isMirrored = Engine::Localisation::ReadsFromTheRight();
    // Moves only the horizontal anchors and keeps the vertical ones. A share of 0.4 lands at 0.6
    // when mirrored.
    const auto put = [&](RectTransform& what, float share) {
        const float place = isMirrored ? 1 - share : share;
        what.SetAnchors({place, what.AnchorMin().Y}, {place, what.AnchorMax().Y});
    };
    put(RectTransform::Of(_minTrophyText->GetObject()), 0);
    put(RectTransform::Of(_maxTrophyText->GetObject()), 1);
    put(*_end, 1);
    put(*_currentTrophyMarker, filled);
    // The bar grows from the side where reading begins: 0.4 spans 0 to 0.4, or 0.6 to 1 when
    // mirrored. The offsets must be zero for it to fill exactly that span.
    _progressImage->SetAnchors({isMirrored ? 1 - filled : 0, 0}, {isMirrored ? 1 : filled, 1});
    _progressImage->SetOffsets({0, 0}, {0, 0});
    if (_currentTrophyText) _currentTrophyText->SetText(std::to_string(begin + trophies));
    _currentTrophyMarker->GetObject().SetActive(_serieID == progress->GetMostAdvancedSerieID());
}

}  // namespace Orvane
