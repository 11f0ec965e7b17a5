/*
 * Declares the weather part of a circuit's card. Weather and temperature are set apart, so a
 * caller who has no temperature can still show the weather.
 */
#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "game/terms/WeatherType.h"

namespace Orvane {

/// What the sky does over a circuit, and how warm its asphalt is.
class TrackWeatherInfoDisplayer : public Engine::Component {
public:
    // Names of members without their underscore; the code tests each of these before use.
    static constexpr std::string_view Optional[] = {"WeatherIcon", "WeatherText",
                                                    "TrackTemperatureText"};

    void SetWeatherType(WeatherType weather);
    void SetTemperature(float celsius);

private:
    Engine::Task<> ShowIcon(WeatherType weather);

    Engine::Ref<Engine::Image> _weatherIcon;
    Engine::Ref<Engine::LocalizedText> _weatherText;
    Engine::Ref<Engine::Label> _trackTemperatureText;
    // Marks the newest icon request, so that ShowIcon can drop the result of an older one.
    Engine::Latest _loading{*this};

    BOOST_DESCRIBE_CLASS(TrackWeatherInfoDisplayer, (Component), (), (),
                         (_weatherIcon, _weatherText, _trackTemperatureText))
};

}  // namespace Orvane
