/*
 * Lights the finishing line for the last lap and puts the light out when no rider of the player is
 * still on his way. Show switches it on, and the handler that OnCreated adds to the race's finish
 * event switches it off.
 */
#include "game/race_presentation/environment/FinishLineLight.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/race/RaceManager.h"
#include "game/race/track/CheckpointController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(FinishLineLight);

void FinishLineLight::OnCreated() {
    CheckpointController::OnRaceFinished.Add(*this, [this] {
        // With two riders, the light stays on while either of them has not finished.
        const bool isAwaited = std::ranges::any_of(
            RaceManager::Instance()->AllVehicles(),
            [](const auto& rider) { return rider->IsPlayer && !rider->IsFinished(); });
        if (!isAwaited) _light->SetActive(false);
    });
}

void FinishLineLight::Show(int lap) {
    // The last checkpoint in the list is the line; beside another one, Show does nothing.
    const Checkpoint& line = *CheckpointController::Instance()->Checkpoints().back();
    const bool isHere = &line.GetObject() == &GetObject();
    if (isHere && lap == RaceManager::Instance()->Session().TotalLaps) _light->SetActive(true);
}

}  // namespace Orvane::Race
