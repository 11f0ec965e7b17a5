#pragma once

#include <boost/describe/enum.hpp>

namespace Zelvic {

/// What a wheel can stand on. Circuits store the numbers.
enum class GroundType {
    Default,
    Asphalt,
    Ground,
    Sand,
    Gravel,
    Dirt,
    Desert,
    Rumble,
    Concrete,
    Water,
    Snow,
    Path
};
BOOST_DESCRIBE_ENUM(GroundType, Default, Asphalt, Ground, Sand, Gravel, Dirt, Desert, Rumble,
                    Concrete, Water, Snow, Path)

}  // namespace Zelvic
