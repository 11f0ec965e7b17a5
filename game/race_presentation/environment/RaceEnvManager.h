#pragma once

#include "engine/base/Latest.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/core/timer/CountdownTimer.h"
#include "game/driving/effects/RushingAsphalt.h"
#include "game/race/weather/WeatherLightsAsset.h"

namespace Orvane::Race {

/// Of the scene that shows a circuit: sky, fog, sun and asphalt follow the race's weather.
class RaceEnvManager : public BaseSceneManager {
public:
    void OnFrame() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    /// All of it at once.
    Engine::Task<> Begin(WeatherType weather);
    void Target(WeatherType weather);
    /// Sky, fog and water at once.
    Engine::Task<> ShowTarget();
    /// Of the sun, from the last weather's to the present one's.
    void ShowSun(float share);

    Engine::Share<WeatherLightsAsset> _weatherLights;  // of all circuits
    Engine::Share<WeatherLightsAsset> _ownLights;      // of this one, in place of those
    Engine::Ref<Engine::Light> _directionalLight;
    Engine::Ref<Engine::Object> _track;  // all that asphalt is below it

    Engine::OrderedMap<WeatherType, WeatherLight> _weatherLightsDict;
    std::optional<WeatherLight> _previousWeatherLight;
    std::optional<WeatherLight> _targetWeatherLight;
    Engine::Ref<Zelvic::RushingAsphalt> _asphalt;
    Engine::Share<Timer::CountdownTimer> _lightTransitionTimer;
    Engine::Latest _showing{*this};

    BOOST_DESCRIBE_CLASS(RaceEnvManager, (BaseSceneManager), (), (),
                         (_weatherLights, _ownLights, _directionalLight, _track))
};

}  // namespace Orvane::Race
