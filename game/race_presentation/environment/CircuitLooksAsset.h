#pragma once

#include <string>
#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/base/OrderedMap.h"
#include "engine/render/Material.h"

namespace Orvane::Race {

/// The land around a circuit's grid, in the clear.
struct CircuitLook {
    std::uint16_t TrackID = 0;
    Engine::OrderedMap<std::string, Engine::Color> Land;  // by the names of the model's materials
    Engine::Share<Engine::Material> Sky;
    Engine::Color Haze;

    BOOST_DESCRIBE_CLASS(CircuitLook, (), (TrackID, Land, Sky, Haze), (), ())
};

/// The looks of all circuits.
class CircuitLooksAsset : public Engine::DataAsset {
public:
    std::vector<CircuitLook> Looks;

private:
    BOOST_DESCRIBE_CLASS(CircuitLooksAsset, (DataAsset), (Looks), (), ())
};

}  // namespace Orvane::Race
