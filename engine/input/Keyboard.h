#pragma once

#include <boost/describe/enum.hpp>
#include <string>

#include "engine/base/Signal.h"

namespace Engine {

/// Keys that edit a text or drive the game; letters arrive as text.
enum class Key { Backspace, Delete, Left, Right, Home, End, Enter, Escape, Tab, Paste };
BOOST_DESCRIBE_ENUM(Key, Backspace, Delete, Left, Right, Home, End, Enter, Escape, Tab, Paste)

/// What is typed. The window, scripts and tests report it by the same calls.
class Keyboard {
public:
    /// In UTF-8: one character or many at once.
    static Signal<const std::string&>& Typed();
    static Signal<Key>& Pressed();
};

}  // namespace Engine
