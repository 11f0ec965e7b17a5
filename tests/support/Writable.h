#pragma once

#include "game/records/GameState.h"

namespace Orvane {

/// A record as a test wants it to be, the player's own or another. Nothing is saved, and nobody
/// hears of it.
template <class T>
T& Writable(const T& record = Record<T>()) {
    return const_cast<T&>(record);
}

}  // namespace Orvane
