/*
 * Dresses a grid for the track and weather of the current party. OnStarted picks the look by the
 * track's ID, colours the land and wets the asphalt at once, and starts tasks for the landmark,
 * the sky and the rain. It does not wait for these, so each checks after its load that the
 * component still lives. Without a party or a look nothing changes; without a light for the
 * weather only the colours and the landmark are put.
 */
#include "game/race_presentation/environment/CircuitLand.h"

#include <algorithm>

#include "engine/render/MeshRenderer.h"
#include "engine/scene/Register.h"
#include "game/race/parties/IPartyService.h"
#include "game/race/weather/WeatherUtils.h"

namespace Orvane::Race {

REGISTER_COMPONENT(CircuitLand);

void CircuitLand::OnStarted() {
    const Engine::Share<Parties::Party> party = Parties::CurrentParty();
    if (!party) return;
    const auto look =
        std::ranges::find(_looks->Looks, party->GetTrack()->ID, &CircuitLook::TrackID);
    if (look == _looks->Looks.end()) return;
    PutColors(*look);
    PutLandmark(look->Landmark).Forget("the landmark behind a grid");
    const auto lights = _weatherLights->GetWeatherLightsDict(look->Lights.Get());
    const WeatherLight* const weather = lights.Find(party->WeatherType);
    if (!weather) return;
    PutWater(*weather, WeatherUtils::GetTrackStartWetness(party->WeatherType));
    if (_sun) PutSky(*weather).Forget("the sky over a grid");
    if (_camera && weather->CameraFX.IsSet())
        PutRain(weather->CameraFX).Forget("the rain on a grid");
}

// Shades are found by the material's name, and a material that the look doesn't list keeps its
// colour.
void CircuitLand::PutColors(const CircuitLook& look) {
    for (Engine::MeshRenderer* renderer : GetObject().GetAllBelow<Engine::MeshRenderer>())
        for (const Engine::Share<Engine::Material>& material : renderer->Materials())
            if (const Engine::Color* shade = look.Land.Find(material->Name))
                material->Set("_BaseColor", *shade);
}

Engine::Task<> CircuitLand::PutLandmark(Engine::AssetRef<Engine::Model> landmark) {
    const auto model = co_await Engine::Assets::Load<Engine::Model>(landmark.Address()).Done();
    // The object may have gone while the model was loading.
    if (!IsAlive() || !_landmark) co_return;
    _landmark->Build(model);
    _landmark->GetObject().SetActive(true);
}

void CircuitLand::PutWater(const WeatherLight& weather, float wetness) {
    // On a dry track the asphalt keeps the materials it came with.
    if (wetness <= 0) return;
    // One material serves all the asphalt, and takes the place of each renderer's whole list.
    const auto wet = Engine::MakeShare<Engine::Material>(Engine::Surface::Track);
    wet->Set("_Wetness", wetness);
    wet->Set("_Puddles_Wetness", weather.PuddlesWetness);
    wet->Set("_Skidmarks_Wetness", weather.SkidmarksWetness);
    for (auto* asphalt : GetObject().Find("Asphalt")->GetAllBelow<Engine::MeshRenderer>())
        asphalt->SetMaterials({wet});
}

// Takes the weather by value: the task goes on after OnStarted has returned, when the map that
// held the light is gone.
Engine::Task<> CircuitLand::PutSky(WeatherLight weather) {
    _sun->Temperature = static_cast<float>(weather.Temperature);
    _sun->Intensity = weather.Intensity;
    constexpr float LeastShadow = 0.8f;  // who stands still would seem to float without one
    // A shadow of 0.5 is raised to 0.8, while one of 0.9 stays.
    _sun->ShadowStrength = std::max(weather.ShadowStrength, LeastShadow);
    // Sun and fog change at once, the sky only when its material has been loaded.
    Engine::World::Main().Fog.Shade = weather.FogColor;
    const auto sky =
        co_await Engine::Assets::Load<Engine::Material>(weather.SkyboxMaterial.Address()).Done();
    if (IsAlive()) Engine::World::Main().Sky = sky;
}

Engine::Task<> CircuitLand::PutRain(Engine::AssetRef<Engine::Template> rain) {
    const auto drops = co_await Engine::Assets::Load<Engine::Template>(rain.Address()).Done();
    if (drops && IsAlive() && _camera) drops->Copy(_camera->GetObject());
}

}  // namespace Orvane::Race
