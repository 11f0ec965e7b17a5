/*
 * Emits a car's particles in the late step: exhaust while the engine is loaded or starting, boost
 * while it speeds up in boost. Backfire comes straight from the car's signal instead. OnCreated
 * finds the car and subscribes to it; without a car, OnLate leaves all this out.
 */
#include "game/driving/effects/CarVFX.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Register.h"

namespace Zelvic {

REGISTER_COMPONENT(CarVFX);

namespace {

constexpr float LeastLoad = 0.1f;  // of an engine that smokes

void EmitOne(const CarVFX::Effects& effects) {
    for (const Engine::Ref<Engine::ParticleSystem>& effect : effects)
        if (effect) effect->Emit();
}

}  // namespace

void CarVFX::OnCreated() {
    VehicleVFX::OnCreated();
    if (!Vehicle()) return;
    _car = dynamic_cast<CarController*>(Vehicle());
    if (!_car) {
        Engine::Log::Error(
            fmt::format("[{}] VehicleVFX without VehicleController in parent", GetObject().Name()));
        return SetEnabled(false);
    }
    _car->BackFireAction.Add(*this, [this] { EmitOne(BackFireParticles); });
    _car->OnStartEngineAction.Add(*this, &CarVFX::OnStartEngine);
}

void CarVFX::OnLate() {
    VehicleVFX::OnLate();
    if (!_car) return;
    const double now = Engine::Time::GameTime();
    if (_car->EngineLoad() >= LeastLoad || (now >= _puffsFrom && now < _puffsUntil))
        EmitOne(ExhaustParticles);
    if (_car->InBoost() && _car->CurrentAcceleration() > 0) EmitOne(BoostParticles);
}

// Puffs fill the second half of the start. With a delay of 1 s at time 10, OnLate emits exhaust
// from 10.5 until just before 11.
void CarVFX::OnStartEngine(float delay) {
    _puffsFrom = Engine::Time::GameTime() + delay / 2;
    _puffsUntil = _puffsFrom + delay / 2;
}

}  // namespace Zelvic
