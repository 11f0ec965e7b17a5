#pragma once

#include <vector>

#include "engine/base/Vector2.h"

namespace Engine {

/// A finger on the screen, or the mouse while its left button is down. Positions are pixels from
/// the bottom left.
struct Touch {
    int Id = 0;  // 0 is the mouse
    Vector2 Position;
    Vector2 Movement;       // since the last frame
    bool HasBegun = false;  // in this frame
    bool IsPressed = true;  // false in the frame of its release, its last one
};

/// All touches, for one frame at a time. The window, scripts and tests report what happens by the
/// same calls; it counts from the next frame on. A press and its release never fall into one frame,
/// so whoever looks once a frame misses none.
class Touches {
public:
    static constexpr int Mouse = 0;

    static void Press(int id, Vector2 position);
    static void Move(int id, Vector2 position);
    static void Release(int id);
    /// When the window loses the player's attention.
    static void ReleaseAll();

    /// In the order of their arrival.
    static const std::vector<Touch>& All();
    static const Touch* Find(int id);
    /// The first finger, else the mouse; none when nothing is pressed or released.
    static const Touch* Main();
    /// Also while nothing is pressed.
    static Vector2 MainPosition();

    static void BeginFrame();
    static void Reset();
};

}  // namespace Engine
