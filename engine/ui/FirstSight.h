#pragma once

#include <optional>

#include "engine/scene/Object.h"

namespace Engine {

/// Whether somebody has had an element before his eyes for long enough to mean it, or only taps
/// where something else was a moment ago.
class FirstSight {
public:
    /// Seconds. The second of two taps that belong together comes sooner.
    static constexpr float Length = 0.5f;

    /// Once a frame. What is hidden counts anew when it comes back; what something else covers
    /// counts on. In a list it is the list that is seen, so that scrolling to a row is enough.
    void Follow(const Object& element);
    void Forget();

    /// Whether it was over when a finger came down, by real time.
    bool WasOver(double time) const { return _end && time >= *_end; }

private:
    float _seconds = 0;
    std::optional<double> _end;
};

}  // namespace Engine
