#pragma once

#include "engine/scene/Object.h"

namespace Engine {

/// A component that can be the one that the player works on, such as an input field.
class ISelectable {
public:
    virtual ~ISelectable() = default;
    virtual void OnSelected() = 0;
    virtual void OnDeselected() = 0;
};

/// The interface has one current selection, or none.
class Selection {
public:
    static Object* Current();
    /// None clears it. The old one is told first.
    static void Select(Object* object);
    static void Clear() { Select(nullptr); }

    /// A press elsewhere ends the selection before that press is delivered.
    static void PressedAt(Object* object);
};

}  // namespace Engine
