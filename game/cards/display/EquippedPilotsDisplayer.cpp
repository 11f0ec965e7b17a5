/*
 * Shows the two riders of the selected team with their stats. OnStarted draws once and again at a
 * change of the teams' record, and a click hands the card's rider to the callback from
 * SetupAction.
 */
#include "game/cards/display/EquippedPilotsDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane {

REGISTER_COMPONENT(EquippedPilotsDisplayer);

void EquippedPilotsDisplayer::OnStarted() {
    Record<AllTeamsData>().OnBecomeDirty.Add(*this,
                                             [this] { Display().Forget("the team's riders"); });
    for (const auto& card : {_pilotA, _pilotB}) {
        auto* const button = card->GetObject().Get<Engine::Button>();
        if (!button) continue;
        // The card is captured by value because the loop's list is gone when the click comes. Its
        // rider is read then, so it is the one the card holds at that time.
        button->Clicked.Add(*this, [this, card] {
            if (_onItemSelected && card->Item()) _onItemSelected(card->Item());
        });
    }
    Display().Forget("the team's riders");
}

Engine::Task<> EquippedPilotsDisplayer::Display() {
    if (!Record<AllTeamsData>().IsValid()) co_return;
    const Teams::Team& team = Record<AllTeamsData>().GetSelectedTeam();
    // Both riders are needed: with one missing the old cards stay.
    if (!team.PilotA || !team.PilotB) co_return;
    const std::shared_ptr<PilotData> pilotA = team.PilotA->Data;
    const std::shared_ptr<PilotData> pilotB = team.PilotB->Data;
    const Engine::Task<> showsA = _pilotA->Display(pilotA);
    const Engine::Task<> showsB = _pilotB->Display(pilotB);
    // Stats are written before the waits below, so they need no picture.
    WriteStats(_pilotAStats, ProgressionUtils::GetStats(*pilotA));
    WriteStats(_pilotBStats, ProgressionUtils::GetStats(*pilotB));
    co_await showsA;
    co_await showsB;
}

void EquippedPilotsDisplayer::SetupAction(SelectItem onItemSelected) {
    _onItemSelected = std::move(onItemSelected);
}

}  // namespace Orvane
