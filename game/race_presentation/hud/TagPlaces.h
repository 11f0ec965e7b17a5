#pragma once

#include <vector>

#include "engine/ui/Rect.h"

namespace Orvane::Race::UI {

/// What it takes to hang a tag over a rider.
struct TagPlace {
    Engine::Vector2 Head;  // where he is seen
    float Horizon = 0;     // its height over him
    float Distance = 0;    // m from the camera
};

/// How far above its rider each tag hangs. On level ground no rider reaches the horizon, so there
/// they hide nobody; the nearest one hangs lowest, and none covers another, nor what is kept free.
std::vector<float> LiftTags(const std::vector<TagPlace>& places, Engine::Vector2 size,
                            const std::vector<Engine::Rect>& keptFree = {});

/// How far to the right a rider's tag may reach. It hangs beside the map where there is no room for
/// it between the map and his head: it would lie on his face.
float RightEndOf(Engine::Vector2 head, Engine::Vector2 size, float edge,
                 const std::vector<Engine::Rect>& keptFree);

}  // namespace Orvane::Race::UI
