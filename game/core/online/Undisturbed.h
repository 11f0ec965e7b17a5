#pragma once

#include "engine/base/Task.h"

namespace Orvane {

/// While one lives, the player has his hands full: what can wait isn't asked of him.
class Undisturbed {
public:
    enum class Except { Nothing, Warnings };

    /// A warning tells him before a race what would make it worthless.
    explicit Undisturbed(Except except = Except::Nothing);
    ~Undisturbed();
    Undisturbed(const Undisturbed&) = delete;
    void RefuseWarnings();

    static bool IsPlayer();
    static bool MayBeWarned();
    /// Done when he may be asked.
    static Engine::Task<> Over();

private:
    Except _except;
};

}  // namespace Orvane
