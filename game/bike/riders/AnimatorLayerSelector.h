#pragma once

#include "game/bike/riders/RiderAnimController.h"

namespace Orvane::Vehicle {

/// Above the collider that comes into stance zones: hands their wish to the rider.
class AnimatorLayerSelector : public Engine::Component {
public:
    void SetRider(RiderAnimController& rider) { _riderAnimController = &rider; }
    void SwitchCurrentLayer(RiderStance stance) {
        if (_riderAnimController) _riderAnimController->SwitchRiderStance(stance);
    }

private:
    Engine::Ref<RiderAnimController> _riderAnimController;

    BOOST_DESCRIBE_CLASS(AnimatorLayerSelector, (Component), (), (), (_riderAnimController))
};

}  // namespace Orvane::Vehicle
