#pragma once

#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

/// Reads one of a race's steps by its role, whatever its type.
using StepOf = State* (*)(const RaceStateController& race);
template <auto Role>
State* Step(const RaceStateController& race) {
    return (race.*Role).Get();
}

}  // namespace Orvane::Race
