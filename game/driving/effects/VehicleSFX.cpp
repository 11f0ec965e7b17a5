/*
 * Turns a vehicle's motion and contacts into sound. Initialize finds the vehicle and subscribes to
 * its contacts, and until then the frame and physics steps do nothing. Blows play at once, while
 * scraping contacts just leave a time stamp per clip that the frame step turns into a fading
 * volume. Wheels are read every unpaused frame, and suspensions in the physics step. Lasting
 * sounds run on sources copied from the configured ones, one for each ground type or friction
 * clip; knocks and blows share OtherEffectsSource.
 */
#include "game/driving/effects/VehicleSFX.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioListener.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Register.h"
#include "game/driving/wheels/Wheel.h"

using Engine::AudioSource;

namespace Zelvic {

REGISTER_COMPONENT(VehicleSFX);

namespace {

constexpr float LoudestSpeed = 30;          // m/s, at which wheels are loudest
constexpr float SquealingSlip = 0.9f;       // of the slip with the best grip
constexpr float VolumeChange = 10;          // each second, of what is missing
constexpr float Silence = 0.001f;           // a volume that nobody hears
constexpr float SlowestScrape = 1;          // m/s
constexpr float SlowestRub = 5;             // m/s, between two vehicles
constexpr double SettlingSeconds = 0.5;     // of suspensions, at the begin
constexpr double SecondsOfShards = 0.5;     // real ones
constexpr float MostMagnitudeDivider = 40;  // m/s

float ShareOf(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

// The first match wins, so the order of overlapping entries matters. The lower bound belongs to
// the range and the upper one does not: with 5 to 10, a magnitude of 10 falls to the next entry.
const CollisionSound* Find(const std::vector<CollisionSound>& sounds, int layer, float magnitude) {
    const auto found = std::ranges::find_if(sounds, [&](const CollisionSound& sound) {
        return (sound.CollisionMask >> layer & 1) && magnitude >= sound.MinMagnitudeCollision &&
               magnitude < sound.MaxMagnitudeCollision;
    });
    return found == sounds.end() ? nullptr : &*found;
}

/// Beside the first one, silent, with the same volumes and distances.
AudioSource& AddSourceLike(const AudioSource& original) {
    Engine::Object& object = original.GetObject();
    auto& source = object.Add<AudioSource>();
    source.Output = original.Output;
    source.SpatialBlend = original.SpatialBlend;
    source.FullVolumeDistance = original.FullVolumeDistance;
    source.Loops = true;
    source.Volume = 0;
    return source;
}

bool IsUsable(const Engine::Ref<AudioSource>& source) {
    return source && source->IsWorking();
}

}  // namespace

void VehicleSFX::Initialize() {
    _vehicle = GetObject().GetAbove<VehicleController>();
    if (!_vehicle) {
        Engine::Log::Error(
            fmt::format("[{}] VehicleSFX without VehicleController in parent", GetObject().Name()));
        return SetEnabled(false);
    }
    // A second call looks up the vehicle again but must not subscribe twice, or each blow would be
    // handled twice.
    if (_isInitialized) return;
    if (IsUsable(OtherEffectsSource))
        _vehicle->CollisionAction.Add(*this, &VehicleSFX::PlayCollisionSound);
    if (IsUsable(FrictionEffectSourceRef)) {
        // It is just the pattern for the sources that are added for each friction clip.
        FrictionEffectSourceRef->Stop();
        _vehicle->CollisionStayAction.Add(*this, &VehicleSFX::PlayCollisionStayAction);
    }
    if (WheelsEffectSourceRef) WheelsEffectSourceRef->Volume = 0;
    _isInitialized = true;
}

void VehicleSFX::OnFrame() {
    if (!_isInitialized || !_vehicle) return;
    const bool isPaused = Engine::Time::Scale() == 0;
    // Sources are paused or resumed when the state changes, not on each frame.
    if (isPaused != std::exchange(_isPaused, isPaused)) PauseSounds(isPaused);
    if (!isPaused) UpdateSounds();
}

void VehicleSFX::OnPhysics() {
    if (_isInitialized && _vehicle) UpdateSuspension();
}

void VehicleSFX::UpdateSounds() {
    if (IsUsable(WheelsEffectSourceRef)) UpdateWheels();
    UpdateFrictions();
}

void VehicleSFX::PauseSounds(bool isPaused) {
    const auto pause = [isPaused](const Engine::Ref<AudioSource>& source) {
        if (!source) return;
        isPaused ? source->Pause() : source->Resume();
    };
    for (const auto& [type, sound] : _wheelSounds)
        pause(sound.Source);
    for (const auto& [clip, sound] : _frictionSounds)
        pause(sound.Source);
    pause(OtherEffectsSource);
}

void VehicleSFX::PlayOnce(const Engine::Share<Engine::AudioClip>& clip, float volume) const {
    if (clip && IsUsable(OtherEffectsSource)) OtherEffectsSource->PlayOnce(clip, volume);
}

void VehicleSFX::SetHeard(AudioSource& source, float volume) {
    source.Volume = volume;
    const bool isHeard = volume > Silence;
    // Play and Stop are called just when the volume crosses the threshold, so a running loop is
    // not restarted every frame.
    if (isHeard == source.IsPlaying()) return;
    isHeard ? source.Play() : source.Stop();
}

void VehicleSFX::UpdateSuspension() {
    const double now = Engine::Time::GameTime();
    if (now < SettlingSeconds) return;
    const Wheel* hardest = nullptr;
    for (const Engine::Ref<Wheel>& wheel : _vehicle->Wheels)
        if (wheel && wheel->IsInitialized() && !wheel->IsDead() &&
            (!hardest || wheel->SuspensionPosDiff() > hardest->SuspensionPosDiff()))
            hardest = wheel.Get();
    if (!hardest) return;
    // A difference of 0.2 with a distance of 0.25 m gives 0.5: below the high threshold of 0.6,
    // but enough for the medium clip, at volume 0.9.
    const float force =
        hardest->SuspensionPosDiff() * hardest->Collider().SuspensionDistance() * 10;
    const struct {
        float Force;
        const Engine::Share<Engine::AudioClip>& Clip;
    } knocks[] = {{HighSuspensionForce, HighSuspensionClip},
                  {MediumSuspensionForce, MediumSuspensionClip},
                  {LowSuspensionForce, LowSuspensionClip}};
    // From hard to soft, so the strongest knock that fits is taken. One without a clip gives way
    // to the next softer one.
    for (const auto& knock : knocks) {
        if (force < knock.Force || !knock.Clip) continue;
        const auto [last, isNew] = _lastPlaySoundTime.try_emplace(knock.Clip.Get(), now);
        // The wait belongs to the clip. While it lasts, no softer knock steps in, but a harder one
        // with its own clip was already tried before.
        if (!isNew && now - last->second <= MinTimeBetweenSuspensionSounds) return;
        last->second = now;
        return PlayOnce(knock.Clip, ShareOf(force + 0.4f));
    }
}

VehicleSFX::WheelSound& VehicleSFX::SoundOf(Zelvic::GroundType type) {
    // The source is added on the first touch of a ground type. With no GroundSounds the entry
    // stays without a source, and UpdateWheels passes over it.
    const auto [entry, isNew] = _wheelSounds.try_emplace(type);
    WheelSound& sound = entry->second;
    if (!isNew || GroundSounds.empty()) return sound;
    const auto own = std::ranges::find(GroundSounds, type, &GroundSound::GroundType);
    // An unlisted ground sounds like the first one in the list. This points into GroundSounds, so
    // the list must not be resized afterwards.
    sound.Sound = own == GroundSounds.end() ? &GroundSounds.front() : &*own;
    sound.Source = &AddSourceLike(*WheelsEffectSourceRef);
    return sound;
}

void VehicleSFX::UpdateWheels() {
    // Gathers, for each ground type, how many wheels touch it and the greatest slip among them.
    // The loop below uses these up.
    for (const Engine::Ref<Wheel>& wheel : _vehicle->Wheels) {
        if (!wheel || !wheel->IsInitialized() || wheel->IsDead() || !wheel->IsGrounded()) continue;
        const GroundConfig* ground = wheel->CurrentGroundConfig();
        if (!ground) continue;
        WheelSound& sound = SoundOf(ground->GroundType);
        ++sound.WheelsCount;
        sound.Slip = std::max(sound.Slip, wheel->SlipNormalized());
    }
    const float speed = Speed() / LoudestSpeed;
    for (auto& [type, sound] : _wheelSounds) {
        // Reset even where there is no source, so that the next frame counts from zero. A ground
        // that no wheel touches any more gets 0 wheels and fades out.
        const int wheels = std::exchange(sound.WheelsCount, 0);
        const float slip = std::exchange(sound.Slip, 0.0f);
        if (!sound.Source) continue;
        const bool squeals = slip >= SquealingSlip;
        const auto& clip = squeals ? sound.Sound->SlipGroundClip : sound.Sound->IdleGroundClip;
        if (clip && sound.Source->Clip != clip) {
            // Once stopped, the source is started by SetHeard with the new clip, if it is loud
            // enough.
            sound.Source->Stop();
            sound.Source->Clip = clip;
        }
        const bool isHeard = wheels > 0 && speed > 0 && clip;
        // Rolling at 15 m/s aims at 0.5; squealing with a slip of 0.95 aims at 0.45, whatever the
        // speed.
        const float target = isHeard ? ShareOf(squeals ? slip - 0.5f : speed) : 0;
        // A frame of 0.02 s closes a fifth of the gap to the target. The share is limited to 1, so
        // a long frame cannot overshoot.
        const float volume =
            sound.Source->Volume +
            (target - sound.Source->Volume) * ShareOf(Engine::Time::FrameTime() * VolumeChange);
        sound.Source->Pitch = 0.7f + 0.5f * ShareOf(volume);
        SetHeard(*sound.Source, volume);
    }
}

void VehicleSFX::PlayCollisionSound(VehicleController& vehicle, const Engine::Contact& contact) {
    const double now = Engine::Time::GameTime();
    // Contacts that come too soon do not move the time stamp, so a steady series of them still
    // sounds at intervals.
    if (!vehicle.VehicleIsVisible() || now - _lastCollisionTime < MinTimeBetweenCollisions) return;
    _lastCollisionTime = now;
    // From before they pushed each other: afterwards both may be equally fast.
    const float magnitude = contact.RelativeVelocity.Length();
    const CollisionSound* sound =
        Find(CollisionEvents, contact.Other.GetObject().Layer(), magnitude);
    float divider = DefaultMagnitudeDivider;
    // An event without an upper limit keeps the default divider, as dividing by infinity would
    // make it silent.
    if (sound && std::isfinite(sound->MaxMagnitudeCollision))
        divider = sound->MaxMagnitudeCollision;
    // With a limit of 15, a blow of 12 m/s plays at 0.8. A limit of 60 is cut to 40, so a blow of
    // 40 m/s is already at full volume.
    divider = std::clamp(divider, 0.0f, MostMagnitudeDivider);
    // A divider of 0 means full volume and avoids a division by zero.
    PlayOnce(sound ? sound->AudioClip : DefaultCollisionClip,
             divider > 0 ? ShareOf(magnitude / divider) : 1);
}

void VehicleSFX::PlayCollisionStayAction(VehicleController& vehicle,
                                         const Engine::Contact& contact) {
    if (Speed() < SlowestScrape) return;
    // Two vehicles that move along together hardly rub, however fast they both are.
    if (contact.OtherBody &&
        Distance(vehicle.RB().Velocity(), contact.OtherBody->Velocity()) <= SlowestRub)
        return;
    const CollisionSound* event =
        Find(FrictionEvents, contact.Other.GetObject().Layer(), contact.RelativeVelocity.Length());
    const Engine::Share<Engine::AudioClip>& clip = event ? event->AudioClip : DefaultFrictionClip;
    if (!clip || !IsUsable(FrictionEffectSourceRef)) return;
    // Contacts with the same clip share one source, so several at once do not stack up.
    FrictionSound& sound = _frictionSounds[clip.Get()];
    if (!sound.Source) {
        sound.Source = &AddSourceLike(*FrictionEffectSourceRef);
        sound.Source->Clip = clip;
    }
    // Nothing starts here: UpdateFrictions sets the volume from this time, and each further
    // contact renews it.
    sound.LastFrictionTime = Engine::Time::GameTime();
}

void VehicleSFX::UpdateFrictions() {
    const float speed = ShareOf(Speed() / LoudestSpeed);
    for (auto& [clip, sound] : _frictionSounds) {
        // A time of 0 or less would break the division below.
        if (!sound.Source || PlayFrictionTime <= 0) continue;
        const auto elapsed = static_cast<float>(Engine::Time::GameTime() - sound.LastFrictionTime);
        sound.Source->Pitch = 0.4f + 0.8f * speed;
        // At 15 m/s and 0.2 s after the last touch, with 0.5 s to play, the volume is 0.5 * 0.6 =
        // 0.3.
        SetHeard(*sound.Source, speed * ShareOf(1 - elapsed / PlayFrictionTime));
    }
}

void VehicleSFX::PlayGlassShards(ShardsType type, Engine::Vector3 position) {
    // Indexed by the value of ShardsType, so the order must match that enum. The value 0 has no
    // sound.
    const Engine::Share<Engine::AudioClip> clips[] = {nullptr, EasyShardsClip, MediumShardsClip,
                                                      HardShardsClip};
    const Engine::Share<Engine::AudioClip>& clip = clips[static_cast<std::size_t>(type)];
    if (!clip) return;
    const double now = Engine::Time::RealTime();
    const auto [last, isNew] = _lastShardsTime.try_emplace(type, now);
    // Each type waits for itself, so many panes that break together make one sound per type. Real
    // time keeps this wait the same when the game's time is slowed.
    if (!isNew && now - last->second <= SecondsOfShards) return;
    last->second = now;
    Engine::VoiceSettings settings;
    settings.SpatialBlend = 1;
    settings.Position = position;
    // Played on the stage at the place of the glass, not through a source of this vehicle.
    Engine::AudioStage::Main().Play(clip, settings);
}

void VehicleSFX::AddAudioListener() {
    GetObject().GetOrAdd<Engine::AudioListener>().SetEnabled(true);
}

void VehicleSFX::RemoveAudioListener() {
    if (auto* listener = GetObject().Get<Engine::AudioListener>()) listener->Destroy();
}

}  // namespace Zelvic
