#pragma once

#include "engine/scene/FrameLayout.h"

namespace Engine {

/// Runs frames. Tests drive it by themselves; so does a run without a display.
class FrameLoop {
public:
    /// The longest time that the game sees in one frame, in seconds: after a stall it goes on
    /// slower rather than in one jump.
    static constexpr float LongestFrame = 0.1f;

    /// One frame in which `seconds` have passed.
    static void RunFrame(double seconds);
    /// Frames of exactly one physics step each, for about this time.
    static void RunFor(double seconds);

    /// A copy of what runs now; changes to it count once it is applied, from the next frame on.
    static FrameLayout Layout();
    static void Apply(FrameLayout layout);
    /// Back to what the engine's rooms have asked for with AddToFrame.
    static void Reset();
};

/// For the engine's rooms: beside the code that is to run in each frame,
///     static const bool runs = AddToFrame(FramePhase::Animation, {"Tweens", &Tweens::Advance});
/// Entries of one phase run by `place`, lower first.
bool AddToFrame(FramePhase phase, FrameEntry entry, int place = 0);

}  // namespace Engine
