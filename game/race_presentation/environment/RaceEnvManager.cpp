#include "game/race_presentation/environment/RaceEnvManager.h"

#include <cmath>

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/base/Time.h"
#include "engine/render/Camera.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/race/RaceManager.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/events/OnWeatherDeterminedEvent.h"
#include "game/race/parties/IPartyService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceEnvManager);

namespace {

constexpr float LightTransitionDuration = 25;  // s
constexpr float ExposureTime = 0.02f;          // s
constexpr float FastestViewer = 120;           // m/s; more is a cut to another camera
constexpr float LongestWay = 4000;             // m, which a shader can still tell apart finely

}  // namespace

Engine::Task<> RaceEnvManager::OnLoadingComplete() {
    _weatherLightsDict = _weatherLights->GetWeatherLightsDict(_ownLights.Get());
    MakeTrackMaterial();
    EventBus<OnWeatherChangedEvent>::Register(*this, [this](const OnWeatherChangedEvent& event) {
        if (!_weatherLightsDict.Find(event.NewWeatherType)) return;
        Target(event.NewWeatherType);
        ShowTarget().Forget("the look of the weather");
        _lightTransitionTimer =
            Engine::MakeShare<Timer::CountdownTimer>(*this, LightTransitionDuration);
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
    if (_targetWeatherLight && _targetWeatherLight->WeatherType == weather) co_return;
    Target(weather);
    if (!_targetWeatherLight) co_return;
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
        return;
    }
    _previousWeatherLight = std::exchange(_targetWeatherLight, *light);
}

Engine::Task<> RaceEnvManager::ShowTarget() {
    const WeatherLight target = *_targetWeatherLight;
    const auto run = _showing.Begin();
    const Engine::Share<Engine::Material> sky =
        co_await Engine::Assets::Load<Engine::Material>(target.SkyboxMaterial.Address()).Done();
    if (run.IsOutdated()) co_return;
    Engine::World& world = Engine::World::Main();
    world.Sky = sky;
    world.Fog.Mode = target.FogMode;
    world.Fog.Shade = target.FogColor;
    world.Fog.Density = target.FogDensity;
    _trackMaterial->Set("_Puddles_Wetness", target.PuddlesWetness);
    _trackMaterial->Set("_Skidmarks_Wetness", target.SkidmarksWetness);
}

void RaceEnvManager::ShowSun(float share) {
    const WeatherLight& to = *_targetWeatherLight;
    const WeatherLight& from = _previousWeatherLight ? *_previousWeatherLight : to;
    _directionalLight->Temperature =
        std::lerp(float(from.Temperature), float(to.Temperature), share);
    _directionalLight->Intensity = std::lerp(from.Intensity, to.Intensity, share);
    _directionalLight->ShadowStrength = std::lerp(from.ShadowStrength, to.ShadowStrength, share);
}

// The model's own would stay wet for the next race.
void RaceEnvManager::MakeTrackMaterial() {
    for (Engine::MeshRenderer* part : _track->GetAllBelow<Engine::MeshRenderer>(true)) {
        std::vector<Engine::Share<Engine::Material>> materials = part->SharedMaterials();
        bool isTrack = false;
        for (Engine::Share<Engine::Material>& material : materials) {
            if (!material || material->Surface() != Engine::Surface::Track) continue;
            if (!_trackMaterial) _trackMaterial = material->Copy();
            material = _trackMaterial;
            isTrack = true;
        }
        if (isTrack) part->SetMaterials(std::move(materials));
    }
    if (!_trackMaterial)
        _trackMaterial = Engine::MakeShare<Engine::Material>(Engine::Surface::Track);
}

// The race's camera rides along, and the ground rushes through its picture.
void RaceEnvManager::SmearTrack() {
    const Engine::Camera* const camera = Engine::Camera::Main();
    const float time = Engine::Time::FrameTime();
    if (!camera || time <= 0) return;
    const Engine::Vector3 viewer = camera->GetObject().Position();
    Engine::Vector3 movement = (viewer - std::exchange(_viewer, viewer)) / time;
    if (movement.Length() > FastestViewer) movement = {};
    _way = std::fmod(_way + movement.Length() * time, LongestWay);
    _trackMaterial->Set("_Smear_X", -movement.X * ExposureTime);  // mirrored, as all that is drawn
    _trackMaterial->Set("_Smear_Z", movement.Z * ExposureTime);
    _trackMaterial->Set("_Way", _way);
}

void RaceEnvManager::OnFrame() {
    if (_trackMaterial) SmearTrack();
    const RaceManager* const race = RaceManager::Instance();
    if (_trackMaterial && race && race->WeatherController())
        _trackMaterial->Set("_Wetness", race->WeatherController()->TrackWetness01());
}

}  // namespace Orvane::Race
