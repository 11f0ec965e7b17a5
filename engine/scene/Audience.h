#pragma once

namespace Engine {

/// Whoever sees or hears the game.
struct Audience {
    /// Without anybody, what only moves for eyes and ears stands still. Set before the start.
    static inline bool IsThere = true;
};

}  // namespace Engine
