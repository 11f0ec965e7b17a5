#pragma once

#include "game/records/local/ChipNotification.h"

namespace Orvane::ChipNotificationHelper {

// The badges of the menu, which this device remembers.

void AddFlag(LocalSave::ChipNotification flag);
void RemoveFlag(LocalSave::ChipNotification flag);

}  // namespace Orvane::ChipNotificationHelper
