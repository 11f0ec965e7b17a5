/*
 * Adds the sounds of engine, turbo, boost and wind to those of VehicleSFX. Initialize ties the
 * component to its CarController, listens to its signals and makes a looping source for each
 * engine clip. From then on UpdateSounds reads the car's state and sets pitch and volume,
 * crossfading the engine's layers by revs. Without a car only the base class's part runs.
 */
#include "game/driving/effects/CarSFX.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"

using Engine::AudioSource;

namespace Zelvic {

REGISTER_COMPONENT(CarSFX);

namespace {

constexpr float FadeIn = 0.2f;   // of the engine's range, below a layer's own
constexpr float FadeOut = 0.3f;  // above it
constexpr float LeastTurbo = 0.2f;
constexpr float ClosedThrottle = 0.2f;

float Clamp01(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}

}  // namespace

void CarSFX::Initialize() {
    // A second call must not add the listeners again. If there was no vehicle yet, _car is still
    // empty and a later call can try once more.
    if (_car) return;
    VehicleSFX::Initialize();
    if (!Vehicle()) return;
    _car = dynamic_cast<CarController*>(Vehicle());
    if (!_car) {
        Engine::Log::Error(
            fmt::format("[{}] CarSFX without CarController in parent", GetObject().Name()));
        return SetEnabled(false);
    }
    if (BoostSource && !_car->Engine.EnableBoost) BoostSource->Stop();
    if (TurboSource && !_car->Engine.EnableTurbo) TurboSource->Stop();
    _car->BackFireAction.Add(*this, &CarSFX::PlayBackFire);
    _car->OnStartEngineAction.Add(*this, [this](float) { PlayOnce(StartEngineClip); });
    _car->OnStopEngineAction.Add(*this, [this] { PlayOnce(StopEngineClip); });
    if (EngineSourceRef && EngineSourceRef->IsWorking()) MakeEngineLayers();
}

void CarSFX::MakeEngineLayers() {
    for (const auto& clip : {LowEngineClip, MediumEngineClip, HighEngineClip}) {
        if (!clip) continue;
        AudioSource* source = EngineSourceRef.Get();
        // The first clip uses the source that was set up, and each further one a copy of it under
        // the same parent, so all layers share its settings.
        if (!_engineSources.empty())
            source = EngineSourceRef->GetObject()
                         .Copy(*EngineSourceRef->GetObject().Parent())
                         .Get<AudioSource>();
        source->GetObject().SetName(fmt::format("Engine source ({})", _engineSources.size()));
        source->Clip = clip;
        source->Loops = true;
        source->Play();
        _engineSources.emplace_back(source);
    }
    // Without any clip the source itself is the only layer and keeps its own clip.
    if (_engineSources.empty()) _engineSources.push_back(EngineSourceRef);
    if (_car->EngineIsOn()) return;
    for (const Engine::Ref<AudioSource>& source : _engineSources)
        source->Pitch = 0;
}

void CarSFX::UpdateSounds() {
    VehicleSFX::UpdateSounds();
    if (!_car) return;
    if (!_engineSources.empty()) UpdateEngine();
    if (TurboSource && TurboSource->IsWorking() && _car->Engine.EnableTurbo) UpdateTurbo();
    // Acts only when the two differ, so a boost that goes on does not start its sound anew each
    // frame.
    if (BoostSource && BoostSource->IsWorking() && _car->InBoost() != BoostSource->IsPlaying())
        _car->InBoost() ? BoostSource->Play() : BoostSource->Stop();
    if (SpeedWindSource && SpeedWindSource->IsWorking()) UpdateWind();
}

void CarSFX::PauseSounds(bool isPaused) {
    VehicleSFX::PauseSounds(isPaused);
    // A copy, so that turbo, boost and wind do not end up among the engine's layers.
    std::vector<Engine::Ref<AudioSource>> sources = _engineSources;
    sources.insert(sources.end(), {TurboSource, BoostSource, SpeedWindSource});
    for (const Engine::Ref<AudioSource>& source : sources)
        if (source) isPaused ? source->Pause() : source->Resume();
}

// With three layers the ranges end at 0.3, 0.6 and 1. At revs of 0.5 the first is fading out at
// (0.3 + 0.3 - 0.5) / 0.3 = 0.33, the second is full, and the third is fading in at (0.5 - 0.6 +
// 0.2) / 0.2 = 0.5.
float CarSFX::LayerVolume(std::size_t layer, std::size_t count, float revs) {
    const auto end = [count](std::size_t index) {
        if (index + 1 >= count) return 1.0f;
        return index == 0 ? 0.3f : 0.6f;
    };
    if (layer > 0 && revs < end(layer - 1))
        return Clamp01((revs - end(layer - 1) + FadeIn) / FadeIn);
    if (revs > end(layer)) return Clamp01((end(layer) + FadeOut - revs) / FadeOut);
    return 1;
}

void CarSFX::UpdateEngine() {
    // At least 1, as it is divided by below.
    const float slowest = std::max(_car->MinRPM(), 1.0f);
    if (!_car->EngineIsOn()) {
        // The pitch sinks with an engine that runs down: at half the idle revs it aims at half of
        // MinEnginePitch.
        const float target = MinEnginePitch * Clamp01(_car->EngineRPM() / slowest);
        for (std::size_t i = 0; i < _engineSources.size(); ++i) {
            AudioSource& source = *_engineSources[i];
            // The first layer changes by at most 1 in a second, so it dies away audibly; the
            // others jump to the target and are stopped.
            const float step = i == 0 ? Engine::Time::FrameTime() : 1000;
            source.Pitch += std::clamp(target - source.Pitch, -step, step);
            if (i > 0) source.Stop();
        }
        return;
    }
    const float range = std::max(_car->MaxRPM() - _car->MinRPM(), 1.0f);
    const float revs = Clamp01((_car->EngineRPM() - _car->MinRPM()) / range);
    for (std::size_t i = 0; i < _engineSources.size(); ++i) {
        AudioSource& source = *_engineSources[i];
        source.Pitch = std::lerp(MinEnginePitch, MaxEnginePitch, revs);
        // A single layer keeps the volume it was set up with, since there is nothing to fade it
        // against.
        if (_engineSources.size() > 1)
            SetHeard(source, LayerVolume(i, _engineSources.size(), revs));
    }
}

void CarSFX::UpdateTurbo() {
    const float turbo = Clamp01(_car->CurrentTurbo());
    TurboSource->Pitch = std::lerp(MinTurboPitch, MaxTurboPitch, turbo);
    SetHeard(*TurboSource, MaxTurboVolume * turbo);
    const bool isClosed = _car->CurrentAcceleration() < ClosedThrottle || _car->InChangeGear();
    const double now = Engine::Time::RealTime();
    // The blow-off needs pressure left in the turbo, a throttle that is closed or a change of
    // gear, and enough time since the last one, or it would sound in each frame of a long
    // lift-off.
    if (turbo <= LeastTurbo || !isClosed || now - _lastBlowOffTime <= MinTimeBetweenBlowOffSounds)
        return;
    _lastBlowOffTime = now;
    PlayOnce(TurboBlowOffClip, MaxBlowOffVolume * turbo);
}

void CarSFX::UpdateWind() {
    const float range = WindSoundMaxSpeed - WindSoundStartSpeed;
    // Equal start and top speeds would divide by zero, so the wind stays silent then, as it does
    // for cars that are not the player's.
    const bool isHeard = _car->IsPlayerVehicle && range != 0;
    const float share = isHeard ? Clamp01((Speed() - WindSoundStartSpeed) / range) : 0;
    SpeedWindSource->Pitch = std::lerp(WindSoundStartPitch, WindSoundMaxPitch, share);
    SetHeard(*SpeedWindSource, share);
}

void CarSFX::PlayBackFire() {
    if (BackFireClips.empty()) return;
    const auto count = static_cast<int>(BackFireClips.size());
    // The count itself is no valid index, so this relies on Integer leaving out its upper bound.
    PlayOnce(BackFireClips[static_cast<std::size_t>(_random.Integer(0, count))]);
}

}  // namespace Zelvic
