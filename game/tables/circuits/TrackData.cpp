/*
 * Answers what a circuit's row implies: how hard it is on tyres, which weather a race gets, and
 * where its pictures and scenes are. Wear goes through TrackUtils to the balancing values, weather
 * is drawn from WeatherDatas, and pictures go through one loader that differs only by key.
 */
#include "game/tables/circuits/TrackData.h"

#include <functional>
#include "engine/assets/Assets.h"
#include "engine/base/Characters.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/utils/WeightedPick.h"
#include "game/tables/circuits/TrackUtils.h"
#include "game/tables/circuits/Weathers.h"

namespace Orvane {

using namespace Engine;

float TrackData::GetAccelerationDegradation() const {
    return TrackUtils::GetStressTireDegradation(TyresStress) * TireDegradationMultiplier;
}

float TrackData::GetBrakeDegradation() const {
    return TrackUtils::GetStressTireDegradation(BrakingStress) * TireDegradationMultiplier;
}

WeatherType TrackData::GetBestWeather() const {
    // The order of the enum decides, not the weights: the first weather that the circuit has wins.
    // Without any weather it is SUNNY.
    for (const WeatherType weather : EnumValues<WeatherType>())
        if (WeatherDatas.Contains(weather)) return weather;
    return WeatherType::SUNNY;
}

WeatherType TrackData::GetWeather() const {
    return Utils::GetWeightedRandom(WeatherDatas);
}

WeatherType TrackData::GetClearWeather() const {
    // Wet weathers are left out of the draw, whatever their weight.
    return Utils::GetWeightedRandom(WeatherDatas, std::not_fn(&IsWet));
}

std::vector<WeatherType> TrackData::GetWeathers(int count) const {
    std::vector<WeatherType> weathers;
    // Each draw stands alone, so a weather can come twice. A count of 0 or less gives an empty
    // list.
    for (int i = 0; i < count; ++i)
        weathers.push_back(GetWeather());
    return weathers;
}

std::string TrackData::TextureSplineKey() const {
    // The suffix is raised as well: "city" becomes "CITY_SPLINE".
    return ToUpper(EnvSceneAddressableKey + "_Spline");
}

std::string TrackData::BackgroundKey() const {
    return ToUpper(EnvSceneAddressableKey + "_Background");
}

namespace {

Task<Share<Picture>> LoadPicture(const std::string& key) {
    return Service::ServiceLocator::Current()
        .Get<AssetLoading::IAssetLoadingService>()
        ->GetOrLoadAssetAsync<Picture>(key);
}

}  // namespace

Task<Share<Picture>> TrackData::GetTrackPathSprite() const {
    return LoadPicture(TextureSplineKey());
}

Task<Share<Picture>> TrackData::GetBackground() const {
    return LoadPicture(BackgroundKey());
}

bool TrackData::IsHere() const {
    // Both are needed: a weather to draw and a gameplay scene in the index.
    // GrandPrixData::Initialize() relies on this to choose another circuit.
    return !WeatherDatas.IsEmpty() && Assets::Index().Find(GameplaySceneAddressableKey);
}

Task<> TrackData::LoadTrackScenes() const {
    const auto scenes =
        Service::ServiceLocator::Current().Get<SceneLoading::ISceneLoadingService>();
    co_await scenes->LoadScenesAsync({{GameplaySceneAddressableKey}, {EnvSceneAddressableKey}}, {});
}

}  // namespace Orvane
