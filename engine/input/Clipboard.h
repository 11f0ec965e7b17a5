#pragma once

#include <string>

namespace Engine {

/// What the player copied last, here or in another program. Without a window it stays in this
/// process.
class Clipboard {
public:
    static std::string Text();
    static void SetText(const std::string& text);
};

}  // namespace Engine
