/*
 * Fills the entry to one part of a weekend: its button works only while the weekend runs, and
 * places and points appear once there is a result.
 */
#include "game/competition/grand_prix/GrandPrixSessionDisplayer.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/competition/GrandPrixPoints.h"
#include "game/records/competition/GrandPrixSessions.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixSessionDisplayer);

void GrandPrixSessionDisplayer::Load(const GrandPrixData& grandPrix) {
    _button->SetInteractable(grandPrix.IsInProgress());
    const GrandPrixPlayerData* const weekend =
        Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(grandPrix.ID);
    // The session picks a pointer to a member, through which its result is read. No record of the
    // weekend counts as no result.
    const std::optional<GrandPrixRaceResultData> best =
        weekend ? weekend->*GrandPrixSessions[_session].Result : std::nullopt;
    // Set before the return, so a Load without a result hides an earlier one.
    _result->SetActive(best.has_value());
    if (!best) return;
    const GrandPrixTeamResult& team = best->PlayerTeamResult;
    _placesText->SetText(
        fmt::format("P{} · P{}", team.PilotAResult.Position, team.PilotBResult.Position));
    _pointsText->SetText(fmt::format("+{}", GrandPrixPoints::GetPlayerPoints(_session, &*best)));
}

}  // namespace Orvane
