/*
 * Maps a circuit's stress level to a text, a colour and a wear factor. The three functions share
 * one table, so a level means the same in each of them.
 */
#include "game/tables/circuits/TrackUtils.h"

#include "game/core/constants/UIColors.h"
#include "game/tables/Keys.h"
#include "game/tables/economy/BalancingData.h"

namespace Orvane::TrackUtils {

namespace {

constexpr Engine::Color White{1, 1, 1, 1};

struct Intensity {
    std::string_view Key;
    Engine::Color Color;
    // Points to a member, not to a value: the table can be constant while the factor is read from
    // the balancing data at each call.
    float CrashBalancing::* Degradation;
};
// By level. A table may hold any number: what is unknown counts as the first.
constexpr Intensity Intensities[] = {
    {Keys::LOCA_GENERIC_NEUTRAL, White, &CrashBalancing::neutralStressValue},
    {Keys::LOCA_INTENSITY_MEDIUM, UIColors::MediumTireHealth, &CrashBalancing::mediumStressValue},
    {Keys::LOCA_INTENSITY_HIGH, UIColors::NegativeRed, &CrashBalancing::highStressValue},
    {Keys::LOCA_INTENSITY_HIGH, UIColors::NegativeRed, &CrashBalancing::extremeStressValue},
};

const Intensity& Of(IntensityLevel level) {
    const auto index = static_cast<std::size_t>(level);
    // With four rows, 3 is the last valid index and 4 gives row 0.
    return Intensities[index < std::size(Intensities) ? index : 0];
}

}  // namespace

std::string_view GetIntensityKey(IntensityLevel level) {
    return Of(level).Key;
}
Engine::Color GetIntensityColor(IntensityLevel level) {
    return Of(level).Color;
}
float GetStressTireDegradation(IntensityLevel level) {
    return BalancingData::Get().*Of(level).Degradation;
}

}  // namespace Orvane::TrackUtils
