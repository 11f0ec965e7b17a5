#pragma once

#include <string>
#include <vector>

#include "engine/assets/AssetRef.h"
#include "engine/assets/DataAsset.h"
#include "engine/assets/Model.h"
#include "engine/base/OrderedMap.h"
#include "game/race/weather/WeatherLightsAsset.h"

namespace Orvane::Race {

/// The land around a circuit's grid.
struct CircuitLook {
    std::uint16_t TrackID = 0;
    Engine::OrderedMap<std::string, Engine::Color> Land;  // by the names of the model's materials
    Engine::AssetRef<Engine::Model> Landmark;
    Engine::Share<WeatherLightsAsset> Lights;  // its own, in place of the common ones

    BOOST_DESCRIBE_CLASS(CircuitLook, (), (TrackID, Land, Landmark, Lights), (), ())
};

/// The looks of all circuits.
class CircuitLooksAsset : public Engine::DataAsset {
public:
    std::vector<CircuitLook> Looks;

private:
    BOOST_DESCRIBE_CLASS(CircuitLooksAsset, (DataAsset), (Looks), (), ())
};

}  // namespace Orvane::Race
