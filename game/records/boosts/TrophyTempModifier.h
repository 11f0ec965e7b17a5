/*
 * A boost whose register and unregister calls go to the series record.
 */
#pragma once

#include "game/records/boosts/TempModifier.h"

namespace Orvane {

/// More trophies for won duels.
class TrophyTempModifier : public TempModifier {
public:
    // Saved records carry this text. If it changes, the factory no longer knows older ones and
    // Load drops them.
    static constexpr std::string_view SavedType = "Trophy";

    TrophyTempModifier(float multiplier, std::int32_t minutes)
        : TempModifier(multiplier, minutes) {}
    void RegisterModifier() override;
    void UnregisterModifier() override;

protected:
    std::string_view Type() const override { return SavedType; }
};

}  // namespace Orvane
