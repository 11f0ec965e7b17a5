#pragma once

#include "engine/base/Vector2.h"

namespace Engine {

class Graphic;
class Object;

/// Where a finger touches an element, and what it meets there.
struct Aim {
    explicit Aim(const Object& element);
    /// No finger gets to what has slid off it.
    static bool IsOnScreen(const Object& element);

    Vector2 Place;                 // its middle, in pixels of the screen
    const Graphic* Met = nullptr;  // the topmost that takes touches, if any
    bool IsReached = false;        // this is the element, or lies in it
};

}  // namespace Engine
