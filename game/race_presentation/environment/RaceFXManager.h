#pragma once

#include <optional>
#include <vector>

#include "engine/base/Latest.h"
#include "engine/render/Camera.h"
#include "game/race/weather/WeatherLightsAsset.h"

namespace Orvane::Race {

/// What rain does in the air: before the race's camera, and behind each wheel.
class RaceFXManager : public Engine::Component {
public:
    void OnCreated() override;

private:
    void Show(WeatherType weather);
    Engine::Task<> ApplyWeatherFX(WeatherLight weather);
    void ClearWeatherFX();

    Engine::Share<WeatherLightsAsset> _weatherLights;
    Engine::Ref<Engine::Camera> _camera;

    WeatherType _firstWeather = WeatherType::SUNNY;
    Engine::Latest _showing{*this};
    std::vector<Engine::Ref<Engine::Object>> _wheelFX;
    Engine::Ref<Engine::Object> _cameraFX;

    BOOST_DESCRIBE_CLASS(RaceFXManager, (Component), (), (), (_weatherLights, _camera))
};

}  // namespace Orvane::Race
