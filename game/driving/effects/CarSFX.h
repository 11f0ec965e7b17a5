#pragma once

#include "engine/base/Random.h"
#include "game/driving/controllers/CarController.h"
#include "game/driving/effects/VehicleSFX.h"

namespace Zelvic {

/// With what an engine adds: its layers, turbo, boost, backfires, and the wind around whoever the
/// player follows.
class CarSFX : public VehicleSFX {
public:
    static constexpr std::string_view Optional[] = {
        "WheelsEffectSourceRef", "FrictionEffectSourceRef",
        "OtherEffectsSource",    "EngineSourceRef",
        "TurboSource",           "BoostSource",
        "SpeedWindSource"};

    // None where an EngineSound plays the motor.
    Engine::Ref<Engine::AudioSource> EngineSourceRef;
    Engine::Share<Engine::AudioClip> StartEngineClip;
    Engine::Share<Engine::AudioClip> StopEngineClip;
    Engine::Share<Engine::AudioClip> LowEngineClip;
    Engine::Share<Engine::AudioClip> MediumEngineClip;
    Engine::Share<Engine::AudioClip> HighEngineClip;
    float MinEnginePitch = 0.5f;
    float MaxEnginePitch = 1.5f;

    Engine::Ref<Engine::AudioSource> TurboSource;
    Engine::Share<Engine::AudioClip> TurboBlowOffClip;
    float MaxBlowOffVolume = 0.5f;
    float MinTimeBetweenBlowOffSounds = 1;  // s, real
    float MaxTurboVolume = 0.5f;
    float MinTurboPitch = 0.5f;
    float MaxTurboPitch = 1.5f;

    Engine::Ref<Engine::AudioSource> BoostSource;
    std::vector<Engine::Share<Engine::AudioClip>> BackFireClips;

    Engine::Ref<Engine::AudioSource> SpeedWindSource;
    float WindSoundStartSpeed = 20;  // m/s
    float WindSoundMaxSpeed = 100;
    float WindSoundStartPitch = 0.4f;
    float WindSoundMaxPitch = 1.5f;

    void Initialize() override;

    /// Of the layer with this index among `count`, at this share of the engine's range.
    static float LayerVolume(std::size_t layer, std::size_t count, float revs);

protected:
    void UpdateSounds() override;
    void PauseSounds(bool isPaused) override;

private:
    void MakeEngineLayers();
    void UpdateEngine();
    void UpdateTurbo();
    void UpdateWind();
    void PlayBackFire();

    Engine::Ref<CarController> _car;
    std::vector<Engine::Ref<Engine::AudioSource>> _engineSources;
    double _lastBlowOffTime = -1;  // s, real
    Engine::Random _random{1};     // its own, so that a race draws the same numbers without it

    BOOST_DESCRIBE_CLASS(CarSFX, (VehicleSFX),
                         (EngineSourceRef, StartEngineClip, StopEngineClip, LowEngineClip,
                          MediumEngineClip, HighEngineClip, MinEnginePitch, MaxEnginePitch,
                          TurboSource, TurboBlowOffClip, MaxBlowOffVolume,
                          MinTimeBetweenBlowOffSounds, MaxTurboVolume, MinTurboPitch, MaxTurboPitch,
                          BoostSource, BackFireClips, SpeedWindSource, WindSoundStartSpeed,
                          WindSoundMaxSpeed, WindSoundStartPitch, WindSoundMaxPitch),
                         (), ())
};

}  // namespace Zelvic
