#pragma once

#include <vector>

#include "engine/assets/DataAsset.h"
#include "engine/assets/Picture.h"
#include "engine/base/Curve.h"
#include "game/terms/TirePosition.h"
#include "game/terms/TireType.h"

namespace Orvane::Race {

/// How one compound lasts and holds.
struct RaceTireData {
    TireType Type = TireType::SOFT;
    Engine::Share<Engine::Picture> Icon;
    float DurabilityMax = 10000;     // m of wear at the end of the curve below
    Engine::Curve DegradationCurve;  // durability, 1 new and 0 worn out, by the share of that way
    Engine::Curve MaxTorqueMultiplierCurve;  // by wear, which is what durability lacks to 1
    Engine::Curve StiffnessMultiplierCurve;
    // A braking front tyre takes the first, an accelerating rear tyre the second: the names were
    // given the other way round once, and the tables follow them.
    float AccelerationDegradationMultiplier = 1;
    float BrakingDegradationMultiplier = 1;

    float GetDegradationMultiplier(TirePosition position, float acceleration) const;

    BOOST_DESCRIBE_CLASS(RaceTireData, (),
                         (Type, Icon, DurabilityMax, DegradationCurve, MaxTorqueMultiplierCurve,
                          StiffnessMultiplierCurve, AccelerationDegradationMultiplier,
                          BrakingDegradationMultiplier),
                         (), ())
};

/// All compounds, and how worn tyres throw riders off.
class RaceTiresData : public Engine::DataAsset {
public:
    std::vector<RaceTireData> RaceTireDatas;
    // The chance in one test, by wear.
    Engine::Curve CrashChancePerTireDegradationCurve;  // of the player's and the rival's riders
    Engine::Curve AICrashChancePerTireDegradationCurve;

    /// Throws for a compound that isn't there.
    const RaceTireData& GetRaceTireData(TireType type) const;

private:
    BOOST_DESCRIBE_CLASS(RaceTiresData, (DataAsset),
                         (RaceTireDatas, CrashChancePerTireDegradationCurve,
                          AICrashChancePerTireDegradationCurve),
                         (), ())
};

}  // namespace Orvane::Race
