/*
 * Finds a compound's data and picks the extra wear that braking or accelerating puts on a tyre.
 */
#include "game/bike/model/RaceTiresData.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/base/Error.h"
#include "engine/base/Reflection.h"

namespace Orvane::Race {

REGISTER_DATA(RaceTiresData);

// Only the sign of the acceleration counts: at -3 the front takes its multiplier and the rear 1,
// at +3 the other way round, and at 0 both take 1.
float RaceTireData::GetDegradationMultiplier(TirePosition position, float acceleration) const {
    if (position == TirePosition::FRONT && acceleration < 0)
        return AccelerationDegradationMultiplier;
    if (position == TirePosition::REAR && acceleration > 0) return BrakingDegradationMultiplier;
    return 1;
}

// The reference points into RaceTireDatas and is good only while that list stays unchanged.
const RaceTireData& RaceTiresData::GetRaceTireData(TireType type) const {
    const auto found = std::ranges::find(RaceTireDatas, type, &RaceTireData::Type);
    if (found == RaceTireDatas.end())
        throw Engine::Error(fmt::format("{} has no tyre {}", Address(), Engine::EnumName(type)));
    return *found;
}

}  // namespace Orvane::Race
