#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/terms/WeatherType.h"

namespace Orvane {

/// What the sky does over a circuit, and how warm its asphalt is.
class TrackWeatherInfoDisplayer : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"WeatherIcon", "WeatherText",
                                                    "TrackTemperatureText"};

    void SetWeatherType(WeatherType weather);
    void SetTemperature(float celsius);

private:
    Engine::Ref<Engine::Label> _weatherIcon;  // in the font of icons
    Engine::Ref<Engine::LocalizedText> _weatherText;
    Engine::Ref<Engine::Label> _trackTemperatureText;

    BOOST_DESCRIBE_CLASS(TrackWeatherInfoDisplayer, (Component), (), (),
                         (_weatherIcon, _weatherText, _trackTemperatureText))
};

}  // namespace Orvane
