/*
 * Shows the trophies at stake in a duel, or those it has brought. LoadTrophy keeps the series and
 * subscribes Refresh, which asks for a new forecast whenever the player's series or modifiers
 * change. LoadBookedTrophy writes a given result once and neither keeps the series nor subscribes.
 */
#include "game/competition/series/SerieTrophyDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/TemporaryModifiersData.h"

namespace Orvane {

REGISTER_COMPONENT(SerieTrophyDisplayer);

using GameStateSystem::GameState;

void SerieTrophyDisplayer::LoadTrophy(std::shared_ptr<SerieData> serie) {
    _serieData = std::move(serie);
    const GameState& state = GameState::Current();
    // SerieTileDisplayer calls LoadTrophy again on each change of the modifiers, so Has keeps the
    // same handler from being added twice.
    for (const GameStateSystem::IGameStateData* record :
         {static_cast<const GameStateSystem::IGameStateData*>(state.SeriesPlayerData.Get()),
          static_cast<const GameStateSystem::IGameStateData*>(state.TemporaryModifiersData.Get())})
        if (!record->OnBecomeDirty.Has(*this, &SerieTrophyDisplayer::Refresh))
            record->OnBecomeDirty.Add(*this, &SerieTrophyDisplayer::Refresh);
    Refresh();
}

// Both texts get the same number; ShowOnlyOneState decides which of the two boxes is seen.
void SerieTrophyDisplayer::LoadBookedTrophy(const SerieData& serie, std::int32_t trophies) {
    for (const auto& text : {_victoryTrophyRewardText, _defeatTrophyPenaltyText})
        text->SetText(Utils::ToSignedString(trophies));
    if (_caption && IsFull(serie)) _caption->SetKey("Series.Complete");
}

void SerieTrophyDisplayer::LoadRacePTS(std::uint32_t points) {
    _racePTSText->SetText(
        fmt::format("{} {}", Utils::ToSignedString(points), UI::TextIcons::Icon::RacePoint));
}

// Needs both boxes, which are optional parts of the component.
void SerieTrophyDisplayer::ShowOnlyOneState(bool isVictory) {
    _victoryBox->SetActive(isVictory);
    _defeatBox->SetActive(!isVictory);
}

void SerieTrophyDisplayer::Refresh() {
    const GameStateSystem::SeriesPlayerData& series = Record<SeriesPlayerData>();
    const std::int32_t won = series.ForecastTrophies(*_serieData, true);
    _victoryTrophyRewardText->SetText(Utils::ToSignedString(won));
    _defeatTrophyPenaltyText->SetText(std::to_string(series.ForecastTrophies(*_serieData, false)));
    if (_caption) _caption->SetKey(std::string(CaptionKey(won)));
}

// The full series is tested first, so it gets its own caption whatever the forecast. Otherwise the
// forecast is held against the usual win: with a WinTrophy of 30, a forecast of 12 gives
// "Series.LastTrophies", and 30 or more gives "Series.Trophies".
std::string_view SerieTrophyDisplayer::CaptionKey(std::int32_t won) const {
    if (IsFull(*_serieData)) return "Series.AllTrophies";
    return won < _serieData->WinTrophy ? "Series.LastTrophies" : "Series.Trophies";
}

bool SerieTrophyDisplayer::IsFull(const SerieData& serie) {
    const std::int64_t owned = Record<SeriesPlayerData>().GetSerieTrophiesCount(serie.ID);
    // Reaching the maximum is enough: with a MaxTrophy of 100, 100 owned trophies are full and 99
    // are not.
    return owned >= serie.MaxTrophy;
}

}  // namespace Orvane
