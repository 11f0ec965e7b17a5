/*
 * Hands one team's result on to the displayers of its owner, its score and its two riders.
 */
#include "game/race_presentation/results/DuelTeamDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/competition/Participant.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelTeamDisplayer);

void DuelTeamDisplayer::Show(const TeamResult& result, float bestLap) {
    // Without data the owner is left as he was.
    if (result.Participant->Data) _participant->Load(result.Participant);
    _score->Text = std::to_string(result.TotalScore());
    _pilotA->Show(result.PilotAResult, bestLap);
    _pilotB->Show(result.PilotBResult, bestLap);
}

}  // namespace Orvane::Race::DuelResults
