#pragma once

#include "engine/audio/AudioSource.h"
#include "engine/base/Curve.h"

namespace Orvane::Vehicle {

class MotorcycleController;

/// The motorcycle's engine in three layers, each as loud as its curve says at the engine's speed.
class AudioEngine : public Engine::Component {
public:
    Engine::Ref<Engine::AudioSource> Idle;
    Engine::Ref<Engine::AudioSource> MidOn;   // with throttle
    Engine::Ref<Engine::AudioSource> MidOff;  // without
    Engine::Curve IdleVolume;
    Engine::Curve MidOnVolume;
    Engine::Curve MidOffVolume;
    Engine::Share<Engine::AudioClip> DownGear;

    Engine::Routine ShiftDown();

    void OnStarted() override;
    void OnFrame() override;

private:
    Engine::Ref<MotorcycleController> _motorcycle;
    bool _isDownGear = false;

    BOOST_DESCRIBE_CLASS(AudioEngine, (Component),
                         (Idle, MidOn, MidOff, IdleVolume, MidOnVolume, MidOffVolume, DownGear), (),
                         ())
};

}  // namespace Orvane::Vehicle
