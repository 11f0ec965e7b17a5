#include "game/economy/race_pass/GrandPrixRacePassController.h"

#include "engine/scene/Register.h"
#include "game/records/GameState.h"

namespace Orvane::RacePass {

REGISTER_COMPONENT(GrandPrixRacePassController);

using GameStateSystem::GameState;

void GrandPrixRacePassController::Load(std::uint16_t grandPrixID) {
    _grandPrixID = grandPrixID;
    for (const auto& points : _racePointDisplayers)
        points->SetGrandPrix(grandPrixID);
    _progressionDisplayer->SetGrandPrix(grandPrixID);
    RacePassControllerBase::Load();
}

RacePassPlayerData& GrandPrixRacePassController::Progress() const {
    return GameState::Current()
        .GrandPrixPlayerDatas->GetOrCreateGrandPrixPlayerData(_grandPrixID)
        .GetRacePass();
}

}  // namespace Orvane::RacePass
