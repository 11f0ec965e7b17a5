#pragma once

#include "game/gamestate/DataType.h"

namespace Orvane {

/// A card has risen by a level.
struct UpgradeCardEvent {
    DataType CardDataType = DataType::UNKNOWN;
};

}  // namespace Orvane
