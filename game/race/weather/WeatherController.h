#pragma once

#include <vector>

#include "game/race/parties/Party.h"

namespace Orvane::Race {

/// The weather over a race. Heat wears the tyres, and a wet track throws riders off.
class WeatherController : public Engine::Owner {
public:
    /// The weathers take turns over the race's way; there is at least one.
    WeatherController(std::vector<WeatherType> weathers, Engine::Share<Parties::Party> party);
    WeatherController(const WeatherController&) = delete;

    /// With the race: all riders feel it from here on.
    void Start();
    /// In each frame. The progress is the leader's, from 0 to 1.
    void UpdateWeather(float normalizedTrackProgress);
    /// For testers: the next kind of weather comes, and stays.
    void Turn();
    /// It stays as it is.
    void Stop() { _isRunning = false; }

    std::vector<WeatherType> Weathers;
    WeatherType CurrentWeatherType;

    float TrackWetness01() const { return _trackWetness01; }  // from 0, dry
    float TrackTemp() const { return _trackTemp; }            // °C
    /// Between the lowest and the highest temperature that this circuit has.
    float TrackTemp01() const;

    float GetTireDegradationMultiplier() const;
    float GetCrashChanceMultiplier() const;

private:
    const WeatherData& CurrentData() const;

    const Engine::Share<Parties::Party> _party;
    const std::shared_ptr<TrackData> _track;
    float _trackWetness01;
    float _trackTemp;
    bool _isRunning = false;
    bool _isFelt = false;  // by the riders
};

}  // namespace Orvane::Race
