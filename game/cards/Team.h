#pragma once

#include "game/cards/Pilot.h"

namespace Orvane::Teams {

/// Two riders who score together.
struct Team {
    Engine::Share<Pilot> PilotA;
    Engine::Share<Pilot> PilotB;
};

}  // namespace Orvane::Teams
