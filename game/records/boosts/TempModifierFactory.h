#pragma once

#include "game/records/boosts/TempModifier.h"

namespace Orvane::TempModifierFactory {

/// Goes on with a saved boost. None for an unknown kind, and the log then says so.
Engine::Share<TempModifier> CreateTempModifier(const TempModifierData& data);

}  // namespace Orvane::TempModifierFactory
