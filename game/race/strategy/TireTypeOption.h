#pragma once

#include <string>
#include <vector>

#include "engine/assets/Describe.h"
#include "engine/base/Vector2.h"
#include "game/terms/TireType.h"

namespace Orvane::Race {

/// Two tyres that go well together.
struct TireTypeOption {
    std::string Name;                 // the key of a text
    std::vector<TireType> TireTypes;  // front and rear
    Engine::Vector2 WaterOnTrack;     // from and to, of 0 for a dry track to 1

    bool Fits(float wetness) const {
        return wetness >= WaterOnTrack.X && wetness <= WaterOnTrack.Y;
    }

    BOOST_DESCRIBE_CLASS(TireTypeOption, (), (Name, TireTypes, WaterOnTrack), (), ())
};

}  // namespace Orvane::Race
