#pragma once

#include "engine/base/Counted.h"
#include "engine/base/Task.h"

namespace Orvane::Service {

/// A long-lived part of the game that others find by its interface. An interface derives from this
/// one; a class or a scene component implements it. Whoever got a service holds a Share in it, and
/// so does each of its running tasks: it outlives its replacement for as long as that takes.
class IService : public virtual Engine::Counted {
public:
    /// Right after it can be found: reads, starts to listen.
    virtual Engine::Task<> OnRegistered() { return {}; }
    /// While it can still be found: lets go of everything.
    virtual Engine::Task<> OnUnregistered() { return {}; }
};

}  // namespace Orvane::Service
