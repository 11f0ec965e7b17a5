#pragma once

#include <cstdint>
#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Share.h"

namespace Orvane {

struct TempModifierData;

/// Multiplies one kind of gain for some minutes. It counts for as long as it is registered, also
/// after its time: the record of boosts removes it.
class TempModifier : public Engine::Counted {
public:
    float Multiplier;
    std::int32_t DurationInMinutesData;
    Engine::DateTime StartTime = Engine::DateTime::UtcNow();

    Engine::TimeSpan Duration() const {
        return Engine::TimeSpan::FromMinutes(DurationInMinutesData);
    }
    bool IsExpired() const { return Engine::DateTime::UtcNow() - StartTime >= Duration(); }
    /// Nothing once it has expired.
    Engine::TimeSpan RemainingTime() const;

    float Query(float value) const { return value * Multiplier; }
    /// At the record whose gains it multiplies.
    virtual void RegisterModifier() = 0;
    virtual void UnregisterModifier() = 0;
    TempModifierData ToData() const;

protected:
    TempModifier(float multiplier, std::int32_t minutes)
        : Multiplier(multiplier), DurationInMinutesData(minutes) {}
    /// Its kind in saved records.
    virtual std::string_view Type() const = 0;
};

}  // namespace Orvane
