#pragma once

#include "game/race_presentation/IMinimapService.h"

namespace Orvane {

class MinimapService : public IMinimapService {
public:
    /// Sizes are heights in metres, the rotation is in degrees.
    MinimapService(float topViewOrthographicSize, float minimapOrthographicSize, float rotation)
        : TopViewOrthographicSize(topViewOrthographicSize),
          MinimapOrthographicSize(minimapOrthographicSize),
          Rotation(rotation) {}

    const float TopViewOrthographicSize;
    const float MinimapOrthographicSize;
    const float Rotation;
};

}  // namespace Orvane
