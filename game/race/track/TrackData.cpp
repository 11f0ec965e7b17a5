/*
 * Answers questions about a track from its own fields: how fast tyres and brakes wear, which
 * weather comes, and which assets and scenes belong to it. Wear comes from BalancingData by stress
 * level, weather is drawn by weight, and asset keys are derived from the environment scene's key.
 */
#include "game/race/track/TrackData.h"
#include "engine/base/Characters.h"
#include "game/boot/scenes/ISceneLoadingService.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/WeightedPick.h"
#include "game/services/balancing/BalancingData.h"

namespace Orvane {

using namespace Engine;

namespace {

float StressDegradation(IntensityLevel level) {
    const BalancingData& balancing = BalancingData::Get();
    switch (level) {
        case IntensityLevel::MEDIUM:
            return balancing.mediumStressValue;
        case IntensityLevel::HIGH:
            return balancing.highStressValue;
        case IntensityLevel::EXTREME:
            return balancing.extremeStressValue;
        // Any level not listed above counts as neutral.
        default:
            return balancing.neutralStressValue;
    }
}

bool IsClear(WeatherType weather) {
    return weather == WeatherType::SUNNY || weather == WeatherType::CLOUDY;
}

}  // namespace

float TrackData::GetAccelerationDegradation() const {
    return StressDegradation(TyresStress) * TireDegradationMultiplier;
}

float TrackData::GetBrakeDegradation() const {
    return StressDegradation(BrakingStress) * TireDegradationMultiplier;
}

// Draws anew on each call, so whoever needs the same weather twice has to keep the result.
WeatherType TrackData::GetWeather() const {
    return Utils::GetWeightedRandom(WeatherDatas);
}

WeatherType TrackData::GetClearWeather() const {
    // The filter leaves sunny and cloudy as the only candidates.
    return Utils::GetWeightedRandom(WeatherDatas, &IsClear);
}

// The draws are independent, so a weather can repeat; a count of 0 or less gives an empty list.
std::vector<WeatherType> TrackData::GetWeathers(int count) const {
    std::vector<WeatherType> weathers;
    for (int i = 0; i < count; ++i)
        weathers.push_back(GetWeather());
    return weathers;
}

std::string TrackData::TextureSplineKey() const {
    // The suffix is put in capitals too: "Track1" becomes "TRACK1_SPLINE".
    return ToUpper(EnvSceneAddressableKey + "_Spline");
}

std::string TrackData::BackgroundKey() const {
    return ToUpper(EnvSceneAddressableKey + "_Background");
}

Task<Share<Picture>> TrackData::GetTrackPathSprite() const {
    return Service::ServiceLocator::Current()
        .Get<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Picture>(TextureSplineKey());
}

// The coroutine reads this object's keys, so the object has to live until the task has read them.
Task<> TrackData::LoadTrackScenes() const {
    const auto scenes =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    co_await scenes->LoadScenesAsync({{GameplaySceneAddressableKey}, {EnvSceneAddressableKey}}, {});
}

}  // namespace Orvane
