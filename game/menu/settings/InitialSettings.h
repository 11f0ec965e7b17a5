#pragma once

#include "game/records/LocalData.h"

namespace Orvane {

/// Once in the life of an installation: what suits this device, which the player may change then.
void SetupInitialSettingsIfNeeded(const LocalSave::LocalData& settings);

}  // namespace Orvane
