/*
 * Adds the two riders to the team's own line: all three loads get their part of one result, and
 * the task ends when they have.
 */
#include "game/race_presentation/results/DuellistRaceResultsDisplayer.h"

#include "engine/base/Join.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(DuellistRaceResultsDisplayer);

Engine::Task<> DuellistRaceResultsDisplayer::Load(TeamResult result) {
    return Engine::AllOf(_pilotAResultDisplayer->Load(result.PilotAResult),
                         _pilotBResultDisplayer->Load(result.PilotBResult),
                         TeamRaceResultsDisplayer::Load(result));
}

}  // namespace Orvane::Race
