#pragma once

#include "engine/base/Task.h"

namespace Orvane::PlayerChoice {

/// The games platform has signed in another player than the one whom only this device knows. Lets
/// the player choose whose game goes on; until he has, it is the device's. That one is signed in
/// afterwards.
Engine::Task<> Ask();

}  // namespace Orvane::PlayerChoice
