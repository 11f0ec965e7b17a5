/*
 * Fills the profile page from the game's records and keeps it current. LoadPage subscribes one
 * update method to each of four records and then calls them all once. Show repeats them except for
 * the team, which relies on its record's notice. UpdateProfile also compares the player's name
 * with the one last told, and a difference leads to the league board.
 */
#include "game/menu/pages/MainMenuProfileManager.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrentSeasonData.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/records/PlayerData.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/competition/LeagueLeaderboardHelper.h"
#include "game/records/social/IFriendService.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane {

REGISTER_COMPONENT(MainMenuProfileManager);

using namespace Engine;
using GameStateSystem::GameState;

Task<> MainMenuProfileManager::LoadPage() {
    const GameState& state = GameState::Current();
    // Taken before the first update, so that loading alone does not count as a change of name.
    _toldName = state.Player->Name;
    state.Player->OnBecomeDirty.Add(*this, &MainMenuProfileManager::UpdateProfile);
    state.AllTeamsData->OnBecomeDirty.Add(*this, &MainMenuProfileManager::UpdateTeam);
    state.SeriesPlayerData->OnBecomeDirty.Add(*this, &MainMenuProfileManager::UpdateTeamSerie);
    state.LeagueGameStateData->OnBecomeDirty.Add(*this, &MainMenuProfileManager::UpdateTeamLeague);
    _isLoaded = true;
    UpdateTeam();
    UpdateProfile();
    UpdateTeamSerie();
    UpdateTeamLeague();
    return {};
}

void MainMenuProfileManager::Show() {
    MainMenuFadeSceneManager::Show();
    // Before loading, _toldName is still empty, and UpdateProfile would take the player's name for
    // a new one.
    if (!_isLoaded) return;
    UpdateProfile();
    UpdateTeamSerie();
    UpdateTeamLeague();
}

void MainMenuProfileManager::UpdateProfile() {
    const GameStateSystem::PlayerData& player = Record<PlayerData>();
    const auto friends = Service::ServiceLocator::Current().Get<Friends::IFriendService>();
    // Without a friend service the page shows 0.
    _friendsValue->Text = std::to_string(friends ? friends->GetFriendsCount() : 0);
    _joinedDate->Text = player.GetFormattedJoinedDate();
    _daysStreak->Text = std::to_string(player.DaysStreak);
    if (_toldName != player.Name) TellName().Forget("telling the boards the player's name");
}

Task<> MainMenuProfileManager::TellName() {
    const GameState& state = GameState::Current();
    // Noted before anything is sent, so that a further notice from the record meanwhile does not
    // tell the same name twice. It counts as told even when the reset below is left to do it.
    _toldName = state.Player->Name;
    // The new season's board gets its first score by the reset.
    if (state.SeasonData->IsResetDue()) return {};
    return League::LeagueLeaderboardHelper::AddPlayerScore(false);
}

void MainMenuProfileManager::UpdateTeam() {
    const Teams::Team team = Record<AllTeamsData>().GetSelectedTeam();
    const auto show = [](PilotCardDisplayer& card, Label& score, const Pilot& pilot) {
        card.Display(pilot.Data).Forget("a rider of the profile");
        score.Text = std::to_string(pilot.GetRawScore());
    };
    // Both riders or nothing: if one is missing, the cards, the scores and the bike keep what they
    // showed before.
    if (!team.PilotA || !team.PilotB) return;
    show(*_firstPilotDisplayer, *_firstPilotScoreValue, *team.PilotA);
    show(*_secondPilotDisplayer, *_secondPilotScoreValue, *team.PilotB);
    _bikeEquippedDisplayer->Display(team.Bike().Data).Forget("the bike of the profile");
}

void MainMenuProfileManager::UpdateTeamSerie() {
    _trophiesValue->Text = std::to_string(Record<SeriesPlayerData>().GetTotalTrophies());
}

void MainMenuProfileManager::UpdateTeamLeague() {
    _currentLeague->SetKey(Record<LeagueGameStateData>().GetLeagueData()->NameKey);
}

}  // namespace Orvane
