#pragma once

#include "engine/render/ParticleSystem.h"
#include "game/bike/vehicle/BikeControllerComponent.h"

namespace Orvane::Race {

/// Below a bike on a wet track: the faster it is, the more water its rear wheel throws up.
class WheelSpray final : public Engine::Component {
public:
    void OnCreated() override;
    void OnFrame() override;

private:
    float _mostSpeed = 45;  // m/s, at which the authored rate is reached
    float _mostRate = 0;
    Engine::Ref<Engine::ParticleSystem> _water;
    Engine::Ref<Vehicle::BikeControllerComponent> _bike;

    BOOST_DESCRIBE_CLASS(WheelSpray, (Component), (), (), (_mostSpeed))
};

}  // namespace Orvane::Race
