#pragma once

#include <functional>
#include <limits>
#include <map>

#include "engine/audio/AudioSource.h"
#include "game/driving/controllers/VehicleController.h"
#include "game/driving/damage/GlassDO.h"
#include "game/driving/ground/GroundType.h"

namespace Zelvic {

/// How wheels sound on one type of ground.
struct GroundSound {
    Zelvic::GroundType GroundType = Zelvic::GroundType::Default;
    Engine::Share<Engine::AudioClip> IdleGroundClip;
    Engine::Share<Engine::AudioClip> SlipGroundClip;

    BOOST_DESCRIBE_CLASS(GroundSound, (), (GroundType, IdleGroundClip, SlipGroundClip), (), ())
};

/// How it sounds to meet something of these layers so hard.
struct CollisionSound {
    Engine::Share<Engine::AudioClip> AudioClip;
    int CollisionMask = 0;            // 1 << layer for each
    float MinMagnitudeCollision = 0;  // m/s
    float MaxMagnitudeCollision = std::numeric_limits<float>::infinity();

    BOOST_DESCRIBE_CLASS(CollisionSound, (),
                         (AudioClip, CollisionMask, MinMagnitudeCollision, MaxMagnitudeCollision),
                         (), ())
};

/// On a vehicle or below it: rolling and squealing tyres, knocks of the suspension, blows and
/// scraping. Silent until it is initialised. It only reads its vehicle.
class VehicleSFX : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {
        "WheelsEffectSourceRef", "FrictionEffectSourceRef", "OtherEffectsSource"};

    float LowSuspensionForce = 0.2f;
    Engine::Share<Engine::AudioClip> LowSuspensionClip;
    float MediumSuspensionForce = 0.4f;
    Engine::Share<Engine::AudioClip> MediumSuspensionClip;
    float HighSuspensionForce = 0.6f;
    Engine::Share<Engine::AudioClip> HighSuspensionClip;
    float MinTimeBetweenSuspensionSounds = 0.2f;  // s

    Engine::Ref<Engine::AudioSource> WheelsEffectSourceRef;  // others are copies of it
    std::vector<GroundSound> GroundSounds;

    float MinTimeBetweenCollisions = 0.1f;  // s
    float DefaultMagnitudeDivider = 20;     // m/s of a blow at full volume
    Engine::Share<Engine::AudioClip> DefaultCollisionClip;
    std::vector<CollisionSound> CollisionEvents;

    Engine::Ref<Engine::AudioSource> FrictionEffectSourceRef;
    float PlayFrictionTime = 0.5f;  // s, after the last touch
    Engine::Share<Engine::AudioClip> DefaultFrictionClip;
    std::vector<CollisionSound> FrictionEvents;

    Engine::Share<Engine::AudioClip> EasyShardsClip;
    Engine::Share<Engine::AudioClip> MediumShardsClip;
    Engine::Share<Engine::AudioClip> HardShardsClip;

    Engine::Ref<Engine::AudioSource> OtherEffectsSource;  // for single sounds

    virtual void Initialize();
    void PlayGlassShards(ShardsType type, Engine::Vector3 position);

    /// Whoever drives hears what is heard here.
    void AddAudioListener();
    void RemoveAudioListener();

    void OnFrame() override;
    void OnPhysics() override;

protected:
    VehicleController* Vehicle() const { return _vehicle.Get(); }
    /// m/s; a wreck's own speed, for its vehicle measures none any more.
    float Speed() const { return _vehicle->RB().Velocity().Length(); }
    void PlayOnce(const Engine::Share<Engine::AudioClip>& clip, float volume = 1) const;
    /// Starts it when it is to be heard, and stops it when it is not.
    static void SetHeard(Engine::AudioSource& source, float volume);
    virtual void UpdateSounds();
    /// All that sounds stops with the game's time.
    virtual void PauseSounds(bool isPaused);

private:
    struct WheelSound {
        const GroundSound* Sound = nullptr;
        Engine::Ref<Engine::AudioSource> Source;
        float Slip = 0;
        int WheelsCount = 0;
    };
    struct FrictionSound {
        Engine::Ref<Engine::AudioSource> Source;
        double LastFrictionTime = 0;  // s
    };

    WheelSound& SoundOf(Zelvic::GroundType type);
    void UpdateWheels();
    void UpdateFrictions();
    void UpdateSuspension();
    void PlayCollisionSound(VehicleController& vehicle, const Engine::Contact& contact);
    void PlayCollisionStayAction(VehicleController& vehicle, const Engine::Contact& contact);

    Engine::Ref<VehicleController> _vehicle;
    std::map<Zelvic::GroundType, WheelSound> _wheelSounds;
    std::map<const Engine::AudioClip*, FrictionSound> _frictionSounds;
    std::map<const Engine::AudioClip*, double> _lastPlaySoundTime;  // s
    std::map<ShardsType, double> _lastShardsTime;                   // s, real
    double _lastCollisionTime = -1;                                 // s
    bool _isInitialized = false;
    bool _isPaused = false;

    BOOST_DESCRIBE_CLASS(VehicleSFX, (Component),
                         (LowSuspensionForce, LowSuspensionClip, MediumSuspensionForce,
                          MediumSuspensionClip, HighSuspensionForce, HighSuspensionClip,
                          MinTimeBetweenSuspensionSounds, WheelsEffectSourceRef, GroundSounds,
                          MinTimeBetweenCollisions, DefaultMagnitudeDivider, DefaultCollisionClip,
                          CollisionEvents, FrictionEffectSourceRef, PlayFrictionTime,
                          DefaultFrictionClip, FrictionEvents, EasyShardsClip, MediumShardsClip,
                          HardShardsClip, OtherEffectsSource, Initialize),
                         (), ())
};

}  // namespace Zelvic
