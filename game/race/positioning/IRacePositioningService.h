#pragma once

#include "game/core/service/IService.h"

namespace Orvane::Race {

/// Tells the riders their positions.
class IRacePositioningService : public Service::IService {
public:
    virtual void StartRace() = 0;
    /// In each frame.
    virtual void Update() = 0;
    /// Somebody has come to the checkpoint that the player passed last.
    virtual void PointUpdate(int currentPlayerCheckpointIndex) = 0;
    virtual void EndRace() = 0;
};

}  // namespace Orvane::Race
