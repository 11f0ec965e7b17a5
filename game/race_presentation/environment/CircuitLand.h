#pragma once

#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/ModelInstance.h"
#include "game/race_presentation/environment/CircuitLooksAsset.h"

namespace Orvane::Race {

/// Gives the grid below its object the land and the weather of the party's circuit.
class CircuitLand final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"Sun", "Camera"};

    void OnStarted() override;

private:
    void PutColors(const CircuitLook& look);
    Engine::Task<> PutLandmark(Engine::AssetRef<Engine::Model> landmark);
    void PutWater(const WeatherLight& weather, float wetness);
    Engine::Task<> PutSky(WeatherLight weather);
    Engine::Task<> PutRain(Engine::AssetRef<Engine::Template> rain);

    Engine::Share<CircuitLooksAsset> _looks;
    Engine::Share<WeatherLightsAsset> _weatherLights;  // of all circuits
    Engine::Ref<Engine::ModelInstance> _landmark;      // behind the hills
    Engine::Ref<Engine::Light> _sun;                   // none where the race has its own
    Engine::Ref<Engine::Camera> _camera;               // before which it rains

    BOOST_DESCRIBE_CLASS(CircuitLand, (Component), (), (),
                         (_looks, _weatherLights, _landmark, _sun, _camera))
};

}  // namespace Orvane::Race
