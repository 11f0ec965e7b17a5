#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Vector2.h"

namespace Engine {

/// Keys that edit a text or drive the game; what is written arrives as text.
// clang-format off
enum class Key {
    Backspace, Delete, Left, Right, Home, End, Enter, Escape, Tab, Paste, SelectAll,
    Up, Down, Space, LeftShift, RightShift, LeftAlt, Equals, Minus, F2, F3, Keypad2, Keypad8,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z
};
BOOST_DESCRIBE_ENUM(Key,
    Backspace, Delete, Left, Right, Home, End, Enter, Escape, Tab, Paste, SelectAll,
    Up, Down, Space, LeftShift, RightShift, LeftAlt, Equals, Minus, F2, F3, Keypad2, Keypad8,
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z)
// clang-format on

/// What is typed, and which keys are down. The window, scripts and tests report it by the same
/// calls.
class Keyboard {
public:
    /// In UTF-8: one character or many at once.
    static Signal<const std::string&>& Typed();
    /// What an input method puts together, say a Korean syllable, before it counts as typed; empty
    /// when there is nothing left of it.
    static Signal<const std::string&>& Composed();
    /// Whether somebody writes. Otherwise input methods leave each key a key.
    static void SetWriting(bool isWriting);
    /// Where the caret is seen, so that input methods offer their choices beside it.
    static void SetCaret(Vector2 foot, Vector2 top);
    /// Again and again while a key is held, as suits a text.
    static Signal<Key>& Pressed();

    // A key that goes down or up counts from the next frame on. Both never fall into one frame, so
    // whoever looks once a frame misses no press.
    static void Press(Key key);
    static void Release(Key key);
    static void ReleaseAll();

    static bool IsHeld(Key key);
    /// In this frame.
    static bool WentDown(Key key);

    static void BeginFrame();
    static void Reset();
};

}  // namespace Engine
