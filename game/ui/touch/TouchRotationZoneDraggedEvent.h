#pragma once

#include "engine/base/Vector2.h"

namespace Orvane {

/// A finger turns a showpiece.
struct TouchRotationZoneDraggedEvent {
    Engine::Vector2 Delta;
    bool ShouldRotate = false;  // a finger is on the zone
};

}  // namespace Orvane
