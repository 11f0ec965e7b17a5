/*
 * Plain data for the look of a track under one weather: sun, sky, fog, wet asphalt and effects,
 * with defaults that give a sunny, dry scene without fog.
 */
#pragma once

#include "engine/assets/AssetRef.h"
#include "engine/render/Material.h"
#include "engine/render/World.h"
#include "engine/scene/Template.h"
#include "game/terms/WeatherType.h"

namespace Orvane::Race {

/// How one weather looks on the track.
struct WeatherLight {
    // The member hides the type of the same name, hence the qualified names.
    Orvane::WeatherType WeatherType = Orvane::WeatherType::SUNNY;

    // The sun.
    int Temperature = 5600;  // kelvin
    float Intensity = 1;
    float ShadowStrength = 1;

    Engine::AssetRef<Engine::Material> SkyboxMaterial;
    Engine::Color FogColor;
    Engine::FogMode FogMode = Engine::FogMode::ExponentialSquared;
    // In the exponential modes 0 means no fog at all.
    float FogDensity = 0;

    // Of the asphalt, from 0, dry.
    float SkidmarksWetness = 0;
    float PuddlesWetness = 0;

    // Either may be none.
    Engine::AssetRef<Engine::Template> CameraFX;
    Engine::AssetRef<Engine::Template> BikeWheelFX;

    // Reflection sees just the members listed here, so a new field must be added too.
    BOOST_DESCRIBE_CLASS(WeatherLight, (),
                         (WeatherType, Temperature, Intensity, ShadowStrength, SkyboxMaterial,
                          FogColor, FogMode, FogDensity, SkidmarksWetness, PuddlesWetness, CameraFX,
                          BikeWheelFX),
                         (), ())
};

}  // namespace Orvane::Race
