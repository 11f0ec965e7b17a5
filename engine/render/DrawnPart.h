#pragma once

#include "engine/base/LinkedList.h"

namespace Engine {

/// A component that brings World::Main() up to date before each drawing, from when it is enabled
/// until it is disabled.
class DrawnPart : public Link {
public:
    virtual void Prepare() = 0;

    /// Cameras first, since others ask where they are.
    static void PrepareAll();

protected:
    ~DrawnPart() = default;
    enum class Turn { First, Usual };
    void Join(Turn turn = Turn::Usual);
    void Leave() { Unlink(); }
};

}  // namespace Engine
