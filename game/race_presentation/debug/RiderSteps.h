#pragma once

#include "engine/scene/Component.h"
#include "game/race/track/Checkpoint.h"

namespace Orvane::Race {

/// For testers: moves the followed rider along the track, and times a duel as a qualifying. Its
/// object has the camera's controller.
class RiderSteps : public Engine::Component {
public:
    void OnCreated() override;

    /// Where a rider who is stuck gets back onto the road.
    void PutAtNearestCheckpoint();
    /// He rides through it at once, so a lap takes seconds.
    void PutAtNextCheckpoint();

private:
    void Put(const Checkpoint& checkpoint);

    BOOST_DESCRIBE_CLASS(RiderSteps, (Component), (PutAtNearestCheckpoint, PutAtNextCheckpoint), (),
                         ())
};

}  // namespace Orvane::Race
