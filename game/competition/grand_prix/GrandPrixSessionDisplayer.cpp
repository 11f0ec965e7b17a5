#include "game/competition/grand_prix/GrandPrixSessionDisplayer.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"
#include "game/records/competition/GrandPrixPoints.h"

namespace Orvane {

REGISTER_COMPONENT(GrandPrixSessionDisplayer);

namespace {

const GrandPrixRaceResultData* BestOf(const GrandPrixPlayerData& weekend,
                                      GrandPrixSession session) {
    const auto& best = session == GrandPrixSession::QUALIFYING ? weekend.QualifyingPlayerResultData
                       : session == GrandPrixSession::SPRINT   ? weekend.SprintPlayerResultData
                                                               : weekend.MainRacePlayerResultData;
    return best ? &*best : nullptr;
}

}  // namespace

void GrandPrixSessionDisplayer::Load(const GrandPrixData& grandPrix) {
    _button->SetInteractable(grandPrix.IsInProgress());
    const GrandPrixPlayerData* const weekend =
        Record<GrandPrixPlayerDatas>().GetGrandPrixPlayerDataByID(grandPrix.ID);
    const GrandPrixRaceResultData* const best = weekend ? BestOf(*weekend, _session) : nullptr;
    _result->SetActive(best != nullptr);
    if (!best) return;
    const GrandPrixTeamResult& team = best->PlayerTeamResult;
    _placesText->SetText(
        fmt::format("P{} · P{}", team.PilotAResult.Position, team.PilotBResult.Position));
    _pointsText->SetText(fmt::format("+{}", GrandPrixPoints::GetPlayerPoints(_session, best)));
}

}  // namespace Orvane
