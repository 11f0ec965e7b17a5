#pragma once

#include "game/driving/controllers/CarController.h"
#include "game/driving/effects/VehicleVFX.h"

namespace Zelvic {

/// With what comes out of an engine.
class CarVFX : public VehicleVFX {
public:
    using Effects = std::vector<Engine::Ref<Engine::ParticleSystem>>;

    Effects ExhaustParticles;
    Effects BackFireParticles;
    Effects BoostParticles;

    void OnCreated() override;
    void OnLate() override;

private:
    void OnStartEngine(float delay);

    Engine::Ref<CarController> _car;
    double _puffsFrom = 0;  // s, while the engine starts
    double _puffsUntil = 0;

    BOOST_DESCRIBE_CLASS(CarVFX, (VehicleVFX),
                         (ExhaustParticles, BackFireParticles, BoostParticles), (), ())
};

}  // namespace Zelvic
