/*
 * Works out what is left of a boost and makes its saved form.
 */
#include "game/records/boosts/TempModifier.h"

#include "game/records/boosts/TempModifierData.h"

namespace Orvane {

Engine::TimeSpan TempModifier::RemainingTime() const {
    // Gives zero instead of a negative span, which would otherwise grow after the end.
    if (IsExpired()) return {};
    return StartTime + Duration() - Engine::DateTime::UtcNow();
}

TempModifierData TempModifier::ToData() const {
    return {.Type = std::string(Type()),
            .Multiplier = Multiplier,
            .DurationInMinutes = DurationInMinutesData,
            .StartTime = StartTime};
}

}  // namespace Orvane
