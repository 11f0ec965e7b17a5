#pragma once

#include "engine/ui/Label.h"
#include "game/bike/vehicle/RacingVehicle.h"
#include "game/competition/track/TrackWeatherInfoDisplayer.h"
#include "game/ui/bars/SegmentedProgressBar.h"

namespace Orvane::Race::UI {

/// In which lap the race is, as the player's better rider sees it, and its weather.
class RaceHUDHeader final : public Engine::Component {
public:
    void Load();

    void OnFrame() override;

private:
    void ShowWeather(WeatherType weather);
    void UpdateLapCount(Vehicle::RacingVehicle& vehicle);
    void Show();

    Engine::Ref<Engine::Object> _race;           // what only a race shows
    Engine::Ref<Engine::Object> _qualification;  // and a timed qualifying
    Engine::Ref<Engine::Label> _currentLap;
    Engine::Ref<Engine::Label> _totalLaps;
    Engine::Ref<Engine::Object> _othersLap;
    Engine::Ref<Engine::Object> _lastLap;
    Engine::Ref<SegmentedProgressBar> _laps;  // the ridden ones, and paler that which is ridden now
    Engine::Ref<TrackWeatherInfoDisplayer> _weather;

    int _lap = 1;
    int _lapCount = 1;

    BOOST_DESCRIBE_CLASS(RaceHUDHeader, (Component), (), (),
                         (_race, _qualification, _currentLap, _totalLaps, _othersLap, _lastLap,
                          _laps, _weather))
};

}  // namespace Orvane::Race::UI
