#include "game/competition/series/SerieTrophyDisplayer.h"

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/gamestate/GameState.h"

namespace Orvane {

REGISTER_COMPONENT(SerieTrophyDisplayer);

using GameStateSystem::GameState;

void SerieTrophyDisplayer::LoadTrophy(std::shared_ptr<SerieData> serie) {
    _serieData = std::move(serie);
    const GameState& state = GameState::Current();
    for (GameStateSystem::IGameStateData* record :
         {static_cast<GameStateSystem::IGameStateData*>(state.SeriesPlayerData.Get()),
          static_cast<GameStateSystem::IGameStateData*>(state.TemporaryModifiersData.Get())})
        if (!record->OnBecomeDirty.Has(*this, &SerieTrophyDisplayer::Refresh))
            record->OnBecomeDirty.Add(*this, &SerieTrophyDisplayer::Refresh);
    Refresh();
}

void SerieTrophyDisplayer::Refresh() {
    const float win = GameState::Current().SeriesPlayerData->GetTrophiesWithModifiers(
        static_cast<float>(_serieData->WinTrophy));
    _victoryTrophyRewardText->SetText(Utils::ToSignedString(win));
    _defeatTrophyPenaltyText->SetText(std::to_string(_serieData->LoseTrophy));
}

void SerieTrophyDisplayer::LoadRacePTS(std::uint32_t points) {
    constexpr Engine::Color Tint{0, 0.91f, 0.98f, 1};
    const std::string icon = UI::TextIcons::Icon::WithColor(UI::TextIcons::Icon::RacePoint, Tint);
    const float won = GameState::Current().SeasonRacePassPlayerData->GetRacePointsWithModifiers(
        static_cast<float>(points));
    if (_victoryRPRewardText)
        _victoryRPRewardText->SetText(Utils::ToSignedString(won) + " " + icon);
    if (_defeatRPRewardText)
        _defeatRPRewardText->SetText(Utils::ToSignedString(points) + " " + icon);
}

void SerieTrophyDisplayer::ShowOnlyOneState(bool isVictory) {
    _victoryBox->SetActive(isVictory);
    _defeatBox->SetActive(!isVictory);
}

}  // namespace Orvane
