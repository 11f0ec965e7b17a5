/*
 * Puts the weather's effects on the bikes and before the camera. The weather determined at first
 * is only noted, and shown when the presentation starts; later changes are shown as they come.
 * Show finds the light for a weather, and ApplyWeatherFX removes the old effects, loads the new
 * ones and copies them into the scene. It keeps references to the copies, which the next change
 * needs to remove them.
 */
#include "game/race_presentation/environment/RaceFXManager.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Audience.h"
#include "engine/scene/Register.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/bike/ground/GroundDetection.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/OnWeatherDeterminedEvent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceFXManager);

namespace {

using Engine::Template;

Engine::Task<Engine::Share<Template>> LoadEffect(Engine::AssetRef<Template> effect) {
    // A weather may have no such effect. The null that comes back then means that nothing is to be
    // copied.
    if (!effect.IsSet()) co_return nullptr;
    co_return co_await Engine::Assets::Load<Template>(effect.Address()).Done();
}

}  // namespace

void RaceFXManager::OnCreated() {
    EventBus<OnWeatherChangedEvent>::Register(
        *this, [this](const OnWeatherChangedEvent& event) { Show(event.NewWeatherType); });
    EventBus<OnWeatherDeterminedEvent>::Register(
        *this,
        [this](const OnWeatherDeterminedEvent& event) { _firstWeather = event.WeatherType; });
    EventBus<RacePresentationStartedEvent>::Register(*this, [this] { Show(_firstWeather); });
}

void RaceFXManager::Show(WeatherType weather) {
    // With nobody to watch, neither the effects nor the wet state of the ground are touched.
    if (!Engine::Audience::IsThere) return;
    const auto lights = _weatherLights->GetWeatherLightsDict();
    if (const WeatherLight* const light = lights.Find(weather)) {
        ApplyWeatherFX(*light).Forget("the effects of the weather");
    } else {
        Engine::Log::Error(
            fmt::format("[RaceFXManager] Weather FX is not found for Weather Type : {}.",
                        Engine::EnumName(weather)));
    }
}

Engine::Task<> RaceFXManager::ApplyWeatherFX(WeatherLight weather) {
    const auto run = _showing.Begin();
    // The old effects go before the loads begin, so for that time there are none at all.
    ClearWeatherFX();
    const Engine::Share<Template> wheel = co_await LoadEffect(weather.BikeWheelFX);
    const Engine::Share<Template> air = co_await LoadEffect(weather.CameraFX);
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    // Asked after both loads and before the first copy. A run that a newer one has overtaken so
    // leaves no effects behind.
    if (run.IsOutdated() || !party) co_return;
    // The wheel effect decides whether the ground counts as wet: a weather without one sets it
    // back to dry.
    GroundDetectionSystem::GroundDetection::SetWet(wheel != nullptr);
    if (wheel)
        party->ForEachVehicle([&](Vehicle::RacingVehicle& vehicle) {
            // One copy for each vehicle, below its controller's object.
            _wheelFX.emplace_back(&wheel->Copy(vehicle.Controller().GetObject()));
        });
    if (air && _camera) _cameraFX = &air->Copy(_camera->GetObject());
}

void RaceFXManager::ClearWeatherFX() {
    // A copy may already be gone, for instance together with its bike, and its reference is then
    // empty.
    for (const Engine::Ref<Engine::Object>& effect : _wheelFX)
        if (effect) effect->Destroy();
    _wheelFX.clear();
    if (_cameraFX) _cameraFX->Destroy();
    // Emptied like the list above, so that clearing twice in a row does no harm.
    _cameraFX = nullptr;
}

}  // namespace Orvane::Race
