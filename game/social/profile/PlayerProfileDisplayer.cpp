/*
 * Fills a profile view from four records and keeps it up to date. OnStarted ties each record's
 * OnBecomeDirty to the method that redraws its part, then calls all four methods once, so that the
 * view is filled before anything changes. Without the game state service nothing is tied or
 * filled.
 */
#include "game/social/profile/PlayerProfileDisplayer.h"

#include "engine/assets/Localisation.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/CountryHelper.h"
#include "game/core/text/PlainName.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane {

REGISTER_COMPONENT(PlayerProfileDisplayer);

using GameStateSystem::GameState;

void PlayerProfileDisplayer::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    const GameState& state = GameState::Current();
    state.Player->OnBecomeDirty.Add(*this, &PlayerProfileDisplayer::UpdateProfile);
    state.AllTeamsData->OnBecomeDirty.Add(*this, &PlayerProfileDisplayer::UpdateTeamScore);
    state.SeriesPlayerData->OnBecomeDirty.Add(*this, &PlayerProfileDisplayer::UpdateTeamSerie);
    state.LeagueGameStateData->OnBecomeDirty.Add(*this, &PlayerProfileDisplayer::UpdateTeamLeague);
    // The country's name is localised text set by UpdateProfile, so a new locale must run it
    // again.
    Engine::Localisation::LocaleSelected().Add(*this, &PlayerProfileDisplayer::UpdateProfile);
    // Written once, here; none of the update methods touches it.
    _playerID->Text = "ID : " + state.Player->ID();
    UpdateProfile();
    UpdateTeamScore();
    UpdateTeamSerie();
    UpdateTeamLeague();
}

void PlayerProfileDisplayer::UpdateProfile() {
    const GameStateSystem::PlayerData& player = Record<PlayerData>();
    _teamName->Text = PlainName(player.Name);
    _teamFlag->Sprite = player.GetCountryFlagSprite();
    _teamCountryName->Text = CountryHelper::GetLocalizedName(player.Country);
}

void PlayerProfileDisplayer::UpdateTeamScore() {
    // The number goes in as a variable, so the words around it stay with the LocalizedText. A
    // score of 120 is handed over as the text 120.
    _teamScore->AddOrUpdateVariable(
        "score", std::to_string(Record<AllTeamsData>().GetSelectedTeam().GetScore()));
}

void PlayerProfileDisplayer::UpdateTeamSerie() {
    _teamSerie->AddOrUpdateVariable(
        "serie", std::to_string(Record<SeriesPlayerData>().GetMostAdvancedSerieID()));
}

void PlayerProfileDisplayer::UpdateTeamLeague() {
    // Unlike the score and the serie, this value is no number but the NameKey of the league's
    // data.
    _teamLeague->AddOrUpdateVariable("league",
                                     Record<LeagueGameStateData>().GetLeagueData()->NameKey);
}

}  // namespace Orvane
