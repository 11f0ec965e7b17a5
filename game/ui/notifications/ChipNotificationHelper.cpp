#include "game/ui/notifications/ChipNotificationHelper.h"
#include "game/records/GameState.h"

namespace Orvane::ChipNotificationHelper {

using GameStateSystem::GameState;

void AddFlag(LocalSave::ChipNotification flag) {
    GameState::Current().LocalData->AddChipNotificationFlag(flag);
}

void RemoveFlag(LocalSave::ChipNotification flag) {
    GameState::Current().LocalData->RemoveChipNotificationFlag(flag);
}

}  // namespace Orvane::ChipNotificationHelper
