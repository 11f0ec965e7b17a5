/*
 * Shows the choice of line-ups when the player's series has the feature for it, and keeps the
 * active toggle equal to the recorded selection. Changes of the team or series record lead to
 * Refresh.
 */
#include "game/menu/pages/TeamSelector.h"

#include "engine/scene/Register.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/tables/competition/SerieDatabase.h"

namespace Orvane {

using GameStateSystem::GameState;

REGISTER_COMPONENT(TeamSelector);

void TeamSelector::OnStarted() {
    const GameState& state = GameState::Current();
    state.AllTeamsData->OnBecomeDirty.Add(*this, &TeamSelector::Refresh);
    state.SeriesPlayerData->OnBecomeDirty.Add(*this, &TeamSelector::Refresh);
    Refresh();
}

void TeamSelector::Refresh() {
    const GameState& state = GameState::Current();
    const auto serie = static_cast<std::uint16_t>(state.SeriesPlayerData->GetMostAdvancedSerieID());
    const bool isUnlocked =
        SerieDatabase::GetInstance()->SerieHasFeature(serie, SerieFeature::MULTI_DECK);
    _content->SetActive(isUnlocked);
    const std::int32_t selected = state.AllTeamsData->selectedTeamIndex;
    // The comparison leaves a toggle alone that is already right: after a tap on index 2 that was
    // recorded as 2, nothing is set again.
    if (isUnlocked && _toggles->GetActiveIndex() != selected) _toggles->SetSelectedIndex(selected);
}

// Writes to the record and leaves the toggles to Refresh.
void TeamSelector::Select(int teamIndex) {
    AllTeamsData::SelectTeam(teamIndex);
}

}  // namespace Orvane
