#pragma once

#include "game/records/boosts/TempModifier.h"

namespace Orvane {

/// A boost that is announced to the player.
struct TempModifierEntry {
    Engine::Share<TempModifier> Modifier;
    bool IsNew = false;  // its notice is still to come
};

struct AddTempModifierEvent {
    TempModifierEntry ModifierEntry;
};

/// Its time is over.
struct RemovedTempModifierEvent {
    Engine::Share<TempModifier> Modifier;
};

}  // namespace Orvane
