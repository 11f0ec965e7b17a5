#pragma once

#include "game/terms/TirePosition.h"
#include "game/terms/TireType.h"

namespace Orvane::Race {

/// The player has fitted tyres at one end, which the camera is to look at.
struct TireSelectionCameraEvent {
    TirePosition Position = TirePosition::FRONT;
    TireType Type = TireType::SOFT;
};

}  // namespace Orvane::Race
