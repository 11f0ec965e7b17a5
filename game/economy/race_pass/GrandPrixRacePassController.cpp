/*
 * Points the race pass panel at the record of one Grand Prix, whose ID goes to the point and
 * progression displayers and selects what Progress returns.
 */
#include "game/economy/race_pass/GrandPrixRacePassController.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"
#include "game/records/GrandPrixPlayerDatas.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(GrandPrixRacePassController);

void GrandPrixRacePassController::Load(std::uint16_t grandPrixID) {
    _grandPrixID = grandPrixID;
    for (const auto& points : _racePointDisplayers)
        points->SetGrandPrix(grandPrixID);
    _progressionDisplayer->SetGrandPrix(grandPrixID);
    // Comes last, so that Progress already answers for the new Grand Prix.
    RacePassControllerBase::Load();
}

const RacePassPlayerData& GrandPrixRacePassController::Progress() const {
    return Record<GrandPrixPlayerDatas>()
        .GetOrCreateGrandPrixPlayerData(_grandPrixID)
        .GetRacePass();
}

}  // namespace Orvane::RacePass
