#pragma once

#include <string>

#include "engine/base/Color.h"
#include "engine/base/Ref.h"
#include "engine/scene/Template.h"
#include "game/driving/ground/GroundType.h"

namespace Engine {
class ParticleSystem;
}

namespace Zelvic {

/// What a ground does to those who ride on it.
struct GroundConfig : Engine::Counted {
    std::string Caption;
    Zelvic::GroundType GroundType = Zelvic::GroundType::Default;
    // What flies up below a rolling and below a sliding wheel.
    Engine::Share<Engine::Template> IdleParticles;
    Engine::Share<Engine::Template> SlipParticles;
    bool TemperatureDependent = false;  // the particles of a wheel
    bool SpeedDependent = false;
    float WheelStiffness = 1;       // a factor on the tyre's grip
    int WheelNeededForDamping = 1;  // so many wheels must stand on it
    float LinearDamping = 0.05f;    // of the vehicle
    float HapticsFeedbackAmplitudePerWheel = 0;
    float HapticsFeedbackFrequency = 1;
    Engine::Color GroundColor{1, 1, 1, 1};

    // In a race, which has one of each for all wheels.
    Engine::Ref<Engine::ParticleSystem> IdleEffect;
    Engine::Ref<Engine::ParticleSystem> SlipEffect;

    BOOST_DESCRIBE_CLASS(GroundConfig, (),
                         (Caption, GroundType, IdleParticles, SlipParticles, TemperatureDependent,
                          SpeedDependent, WheelStiffness, WheelNeededForDamping, LinearDamping,
                          HapticsFeedbackAmplitudePerWheel, HapticsFeedbackFrequency, GroundColor),
                         (), ())
};

}  // namespace Zelvic
