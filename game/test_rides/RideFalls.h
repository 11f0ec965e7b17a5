#pragma once

#include <vector>

#include "engine/base/Random.h"
#include "engine/scene/Component.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/driving/riders/Ragdoll.h"
#include "game/test_rides/RideReport.h"

namespace Orvane::Race {

/// Makes each rider fall at some moment of the first lap, and sees how he lands.
class RideFalls : public Engine::Component {
public:
    Engine::Signal<> OnAllLanded;

    void Begin(const std::vector<Engine::Ref<Vehicle::BikeControllerComponent>>& bikes);
    const std::vector<FallLine>& Lines() const { return _lines; }

    void OnPhysics() override;

private:
    struct Fall {
        Engine::Ref<Vehicle::BikeControllerComponent> Bike;
        Engine::Ref<Vehicle::Ragdoll> Rider;
        double Time = 0;  // s, of the race
        Engine::Vector3 Place;
        bool HasFallen = false;
        bool HasLanded = false;
    };

    void Follow(Fall& fall, FallLine& line) const;

    std::vector<Fall> _falls;
    std::vector<FallLine> _lines;
    Engine::Random _random{1};
    double _seconds = 0;

    BOOST_DESCRIBE_CLASS(RideFalls, (Component), (), (), ())
};

}  // namespace Orvane::Race
