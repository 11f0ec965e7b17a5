/*
 * A boost whose register and unregister calls go to the race pass record.
 */
#pragma once

#include "game/records/boosts/TempModifier.h"

namespace Orvane {

/// More points for the season's race pass.
class RPTempModifier : public TempModifier {
public:
    // Saved records carry this text. If it changes, the factory no longer knows older ones and
    // Load drops them.
    static constexpr std::string_view SavedType = "RacePoint";

    RPTempModifier(float multiplier, std::int32_t minutes) : TempModifier(multiplier, minutes) {}
    void RegisterModifier() override;
    void UnregisterModifier() override;

protected:
    std::string_view Type() const override { return SavedType; }
};

}  // namespace Orvane
