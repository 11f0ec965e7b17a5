#pragma once

#include <array>
#include <string_view>

#include "engine/base/Signal.h"

namespace Engine {

/// Which of the named quality levels is in force. Races have levels of their own, because there
/// much more is drawn at once.
class Quality {
public:
    static constexpr std::array<std::string_view, 6> Names = {
        "Low", "Medium", "High", "Race Low", "Race Medium", "Race High"};

    int Level() const { return _level; }
    /// A level that does not exist changes nothing.
    void SetLevel(int level);

    /// The level has changed; the drawing takes over all its settings at once.
    Signal<int> Changed;

private:
    int _level = 2;
};

}  // namespace Engine
