#include "game/ui/notifications/ChipNotificationHelper.h"
#include "game/records/GameState.h"
#include "game/records/local/LocalData.h"

namespace Orvane::ChipNotificationHelper {

void AddFlag(LocalSave::ChipNotification flag) {
    Record<LocalData>().AddChipNotificationFlag(flag);
}

void RemoveFlag(LocalSave::ChipNotification flag) {
    Record<LocalData>().RemoveChipNotificationFlag(flag);
}

}  // namespace Orvane::ChipNotificationHelper
