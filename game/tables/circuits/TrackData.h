#pragma once

#include <string>
#include <vector>
#include "engine/assets/Picture.h"
#include "engine/base/JsonForms.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Task.h"
#include "game/tables/circuits/WeatherData.h"
#include "game/terms/Country.h"
#include "game/terms/IntensityLevel.h"
#include "game/terms/StatsType.h"
#include "game/terms/WeatherType.h"

namespace Orvane {

/// A circuit.
struct TrackData {
    std::uint16_t ID = 0;
    std::string NameKey;
    std::string GPKey;
    Orvane::Country Country{};
    std::int32_t LengthMeters = 0;  // of a lap
    std::uint8_t QualifLaps = 0;
    std::uint8_t LapCount = 0;
    std::uint32_t ReferenceTime = 0;  // ms of a good qualifying lap
    std::uint32_t TurnCount = 0;
    std::uint32_t TopSpeed = 0;  // km/h
    IntensityLevel BrakingStress = IntensityLevel::NEUTRAL;
    IntensityLevel TyresStress = IntensityLevel::NEUTRAL;
    float TireDegradationMultiplier = 1;  // of both
    Engine::Vector2 TrackLengthPos;
    std::string EnvSceneAddressableKey;  // its pictures are named after it, too
    StatsSystem::StatWeights Stats;      // how much each stat counts here
    std::string GameplaySceneAddressableKey;
    float MinTemp = 0;  // °C of the track
    float MaxTemp = 0;
    // How fast tyres wear at these temperatures.
    float MinTempTireDegradationMult = 0;
    float MaxTempTireDegradationMult = 0;
    Engine::OrderedMap<WeatherType, WeatherData> WeatherDatas;
    float StabilityMultiplier = 1;  // of the g-forces that throw a rider off

    float GetAccelerationDegradation() const;
    float GetBrakeDegradation() const;

    /// The driest that it ever has.
    WeatherType GetBestWeather() const;
    /// Drawn by weight.
    WeatherType GetWeather() const;
    WeatherType GetClearWeather() const;
    std::vector<WeatherType> GetWeathers(int count) const;

    std::string TextureSplineKey() const;
    std::string BackgroundKey() const;
    /// The circuit's outline.
    Engine::Task<Engine::Share<Engine::Picture>> GetTrackPathSprite() const;
    /// What it looks like.
    Engine::Task<Engine::Share<Engine::Picture>> GetBackground() const;
    /// A new circuit, or all of its weather, may need a newer version of the game.
    bool IsHere() const;
    /// What is ridden on and what is looked at, beside the scenes that are open.
    Engine::Task<> LoadTrackScenes() const;

    BOOST_DESCRIBE_CLASS(TrackData, (),
                         (ID, NameKey, GPKey, Country, LengthMeters, QualifLaps, LapCount,
                          ReferenceTime, TurnCount, TopSpeed, BrakingStress, TyresStress,
                          TireDegradationMultiplier, TrackLengthPos, EnvSceneAddressableKey, Stats,
                          GameplaySceneAddressableKey, MinTemp, MaxTemp, MinTempTireDegradationMult,
                          MaxTempTireDegradationMult, WeatherDatas, StabilityMultiplier),
                         (), ())
};

}  // namespace Orvane
