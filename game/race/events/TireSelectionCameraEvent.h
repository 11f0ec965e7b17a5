#pragma once

#include "game/race/TirePosition.h"
#include "game/race/TireType.h"

namespace Orvane::Race {

/// The player has fitted tyres at one end, which the camera is to look at.
struct TireSelectionCameraEvent {
    TirePosition Position = TirePosition::FRONT;
    TireType Type = TireType::SOFT;
};

}  // namespace Orvane::Race
