#pragma once

#include "game/core/service/OneGame.h"

namespace Orvane::Databases {

/// What was read from the last game's services must not outlive them.
inline void Add(std::function<void()> drop) {
    OneGame::AtItsEnd(std::move(drop));
}

}  // namespace Orvane::Databases
