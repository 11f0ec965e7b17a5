/*
 * Turns the menu's badges on and off in the device's own record, one flag at a time, each through
 * an Edit of LocalData.
 */
#include "game/ui/notifications/ChipNotificationHelper.h"
#include "game/records/Edit.h"
#include "game/records/LocalData.h"

namespace Orvane::ChipNotificationHelper {

void AddFlag(LocalSave::ChipNotification flag) {
    Edit<LocalData>()->AddChipNotificationFlag(flag);
}

void RemoveFlag(LocalSave::ChipNotification flag) {
    Edit<LocalData>()->RemoveChipNotificationFlag(flag);
}

}  // namespace Orvane::ChipNotificationHelper
