/*
 * Carries the race's weather over to sky, fog, sun and asphalt. OnLoadingComplete prepares the
 * lights and the track, listens for weather events and shows the party's weather if there is a
 * party. Target chooses the light, ShowTarget loads the sky and sets it with fog and puddles, and
 * ShowSun blends the sun from the previous light. The first weather appears in full, while a later
 * change fades the sun over 25 seconds. The track's wetness is followed apart from this, in each
 * frame.
 */
#include "game/race_presentation/environment/RaceEnvManager.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/bike/events/RacePresentationStartedEvent.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/OnWeatherDeterminedEvent.h"
#include "game/race/events/RaceStartedEvent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/environment/GantryLamps.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceEnvManager);

namespace {

constexpr float LightTransitionDuration = 25;  // s

}  // namespace

Engine::Task<> RaceEnvManager::OnLoadingComplete() {
    // Filled before the handlers and Begin, because Target looks up each weather here.
    _weatherLightsDict = _weatherLights->GetWeatherLightsDict(_ownLights.Get());
    _asphalt = &_track->Add<Zelvic::RushingAsphalt>();
    auto& lamps = _track->Add<GantryLamps>();
    // The lamps burn from the start of the presentation until the race starts.
    EventBus<RacePresentationStartedEvent>::Register(lamps, [&lamps] { lamps.Switch(true); });
    EventBus<RaceStartedEvent>::Register(lamps, [&lamps] { lamps.Switch(false); });
    EventBus<OnWeatherChangedEvent>::Register(*this, [this](const OnWeatherChangedEvent& event) {
        // Target would keep the old light for a weather that has none, and the fade would then run
        // again towards it.
        if (!_weatherLightsDict.Find(event.NewWeatherType)) return;
        Target(event.NewWeatherType);
        ShowTarget().Forget("the look of the weather");
        _lightTransitionTimer =
            Engine::MakeShare<Timer::CountdownTimer>(*this, LightTransitionDuration);
        // Progress falls from 1 to 0, so the share rises from 0 to 1. At a progress of 0.6 the
        // share is 0.4, and an intensity going from 1 to 0.5 stands at 0.8.
        _lightTransitionTimer->OnTimerUpdate.Add(
            *this, [this] { ShowSun(1 - _lightTransitionTimer->Progress()); });
        _lightTransitionTimer->Start();
    });
    EventBus<OnWeatherDeterminedEvent>::Register(
        *this, [this](const OnWeatherDeterminedEvent& event) {
            Begin(event.WeatherType).Forget("the look of the first weather");
        });
    // The place can be seen before its race is set up.
    if (const Engine::Share<Parties::Party> party = Parties::CurrentParty())
        co_await Begin(party->WeatherType);
}

Engine::Task<> RaceEnvManager::Begin(WeatherType weather) {
    // The party and the event for the first weather can both lead here with the same weather; the
    // second call then has nothing to do.
    if (_targetWeatherLight && _targetWeatherLight->WeatherType == weather) co_return;
    Target(weather);
    if (!_targetWeatherLight) co_return;
    // The sun waits for the sky, so that both change together.
    co_await ShowTarget();
    ShowSun(1);
}

void RaceEnvManager::Target(WeatherType weather) {
    const WeatherLight* const light = _weatherLightsDict.Find(weather);
    if (!light) {
        Engine::Log::Error(
            fmt::format("[RaceEnvManager] Weather Light is not found for Weather Type : {} on "
                        "registration.",
                        Engine::EnumName(weather)));
        // Both lights stay as they were, so the last known weather remains in view.
        return;
    }
    // The old target becomes the start of the next fade. On the first call it is empty.
    _previousWeatherLight = std::exchange(_targetWeatherLight, *light);
}

Engine::Task<> RaceEnvManager::ShowTarget() {
    // A copy, since another weather may replace the target while the sky loads.
    const WeatherLight target = *_targetWeatherLight;
    const auto run = _showing.Begin();
    const Engine::Share<Engine::Material> sky =
        co_await Engine::Assets::Load<Engine::Material>(target.SkyboxMaterial.Address()).Done();
    // A later call has taken over during the load; going on would put an older sky over the newer
    // one.
    if (run.IsOutdated()) co_return;
    Engine::World& world = Engine::World::Main();
    world.Sky = sky;
    world.Fog.Mode = target.FogMode;
    world.Fog.Shade = target.FogColor;
    world.Fog.Density = target.FogDensity;
    _asphalt->Material().Set("_Puddles_Wetness", target.PuddlesWetness);
    _asphalt->Material().Set("_Skidmarks_Wetness", target.SkidmarksWetness);
}

void RaceEnvManager::ShowSun(float share) {
    const WeatherLight& to = *_targetWeatherLight;
    // Without a previous weather both ends are the same, so the sun has its target values at any
    // share.
    const WeatherLight& from = _previousWeatherLight ? *_previousWeatherLight : to;
    _directionalLight->Temperature =
        std::lerp(float(from.Temperature), float(to.Temperature), share);
    _directionalLight->Intensity = std::lerp(from.Intensity, to.Intensity, share);
    _directionalLight->ShadowStrength = std::lerp(from.ShadowStrength, to.ShadowStrength, share);
}

void RaceEnvManager::OnFrame() {
    const RaceManager* const race = RaceManager::Instance();
    // Frames may come before the asphalt is added or the race has its weather.
    if (_asphalt && race && race->WeatherController())
        _asphalt->Material().Set("_Wetness", race->WeatherController()->TrackWetness01());
}

}  // namespace Orvane::Race
