#pragma once

#include "game/terms/DataType.h"

namespace Orvane {

/// A card has risen by a level.
struct UpgradeCardEvent {
    DataType CardDataType = DataType::UNKNOWN;
};

}  // namespace Orvane
