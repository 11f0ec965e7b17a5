#pragma once

#include "engine/physics/Contact.h"
#include "engine/scene/Component.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Beside a trigger on the track: hears of each race bike that rides into it.
class BikeTrigger : public Engine::Component, public Engine::ITriggerListener {
public:
    void OnTriggerEntered(Engine::Collider& other) override;

protected:
    virtual void OnBikeEntered(Vehicle::BikeControllerComponent& bike) = 0;

private:
    BOOST_DESCRIBE_CLASS(BikeTrigger, (Component), (), (), ())
};

}  // namespace Orvane::Race
