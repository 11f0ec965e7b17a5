#pragma once

#include "game/core/events/InGameNotification.h"
#include "game/records/boosts/TempModifier.h"

namespace Orvane::IGNotification {

/// A boost is at work. The notice stays as long as the boost.
struct InGameTempModifierNotification : InGameNotification {
    explicit InGameTempModifierNotification(Engine::Share<TempModifier> modifier)
        : Modifier(std::move(modifier)) {
        DisplayDuration = static_cast<float>(Modifier->RemainingTime().TotalSeconds());
    }

    Engine::Share<TempModifier> Modifier;
};

}  // namespace Orvane::IGNotification
