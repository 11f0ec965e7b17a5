#pragma once

#include <cstdint>
#include <string>

#include "engine/scene/Object.h"
#include "game/race/TireType.h"

namespace Orvane::Vehicle {

/// Makes bikes and riders to look at, in the colours of their teams. Liveries, suits, tyres and
/// helmets are pictures that are found by their names.
class VisualLoader {
public:
    /// A bike on soft tyres, as a new object below `parent`. Fails when there is no such livery;
    /// then nothing is left of it.
    static Engine::Object& LoadBike(Engine::Object& parent, const std::string& livery,
                                    std::uint32_t number);
    static Engine::Object& LoadRider(Engine::Object& parent, const std::string& livery,
                                     std::uint32_t number);
    enum class Wheel { Front, Rear };
    static void SetTire(Engine::Object& bike, Wheel wheel, TireType type);
};

}  // namespace Orvane::Vehicle
