#pragma once

#include "engine/base/Task.h"

namespace Orvane {

/// While one lives, the player has his hands full: what can wait isn't asked of him.
class Undisturbed {
public:
    Undisturbed();
    ~Undisturbed();
    Undisturbed(const Undisturbed&) = delete;

    static bool IsPlayer();
    /// Done when he may be asked.
    static Engine::Task<> Over();
};

}  // namespace Orvane
