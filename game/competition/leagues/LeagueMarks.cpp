/*
 * Shows the local player's league as an icon and as a name, and draws them again when the league
 * record reports a change. Both components subscribe and then draw once themselves, so they don't
 * wait for a first change.
 */
#include "game/competition/leagues/LeagueMarks.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/LeagueGameStateData.h"
#include "game/tables/competition/LeagueData.h"

namespace Orvane {

REGISTER_COMPONENT(LeagueIconDisplayer);
REGISTER_COMPONENT(LeagueNameDisplayer);

void LeagueIconDisplayer::OnStarted() {
    const auto update = [this] { UpdateIcon().Forget("the icon of the player's league"); };
    Record<LeagueGameStateData>().OnBecomeDirty.Add(*this, update);
    update();
}

Engine::Task<> LeagueIconDisplayer::UpdateIcon() {
    const auto run = _loading.Begin();
    const auto league = Record<LeagueGameStateData>().GetLeagueData();
    const Engine::Share<Engine::Picture> icon = co_await league->GetLeagueIconAsync();
    // Two changes in a row start two loads that may end in either order. The older one stops here,
    // so it can't bring back the former icon.
    if (run.IsOutdated() || !_leagueIconImage) co_return;
    _leagueIconImage->SetSprite(icon);
    // A league without a picture hides the image.
    _leagueIconImage->SetEnabled(icon != nullptr);
}

void LeagueNameDisplayer::OnStarted() {
    Record<LeagueGameStateData>().OnBecomeDirty.Add(*this, &LeagueNameDisplayer::UpdateName);
    UpdateName();
}

void LeagueNameDisplayer::UpdateName() {
    const auto league = Record<LeagueGameStateData>().GetLeagueData();
    _leagueNameText->SetKey(league->NameKey);
    if (_leagueGradient) _leagueGradient->SetGradient(league->GetGradientColor());
}

}  // namespace Orvane
