#pragma once

#include <cstdint>

namespace Engine {

/// The clocks of the running game. The frame loop advances them; tests may do so too.
class Time {
public:
    /// Seconds. A 32-bit float on purpose: sums of it then reach the same limits at the same step.
    static constexpr float PhysicsStep = 0.02f;

    /// Seconds since the last frame, scaled; inside a physics step the length of that step.
    static float FrameTime() { return _now.InPhysics ? PhysicsStep : _now.FrameTime; }
    /// As measured, neither scaled nor limited; 0 while the player has left the game.
    static float UnscaledFrameTime() { return _now.UnscaledFrameTime; }
    /// The sum of all frame times; inside a physics step the physics time.
    static double GameTime() { return _now.InPhysics ? _now.PhysicsTime : _now.GameTime; }
    /// Seconds since the start, whatever the scale.
    static double RealTime() { return _now.RealTime; }
    static std::int64_t FrameNumber() { return _now.FrameNumber; }
    static bool IsInPhysics() { return _now.InPhysics; }

    static float Scale() { return _now.Scale; }
    /// 0 stops the game's time while frames go on; used up to 5.
    static void SetScale(float scale) { _now.Scale = scale < 0 ? 0 : scale; }

    /// Steps of 100 ns since the first day of year 1.
    static std::int64_t UtcTicks() { return _now.UtcTicks; }

    /// Moves all clocks on by one frame. `frameTime` is what the game sees before scaling;
    /// `measured` is what really passed.
    static void Advance(float frameTime, double measured);
    static void SetUtcTicks(std::int64_t ticks) { _now.UtcTicks = ticks; }
    /// Moves only the calendar and real time: for an absence, and for "what if a day passes".
    static void Skip(double seconds);
    /// True when a physics step is due to catch up with the game time; it then counts as begun.
    static bool BeginPhysicsStep();
    static void EndPhysicsStep() { _now.InPhysics = false; }
    /// How far the game time is from the last physics step to the next, from 0 to 1.
    static float PhysicsShare();
    /// Back to the start, with the calendar at the machine's clock.
    static void Reset();

private:
    struct State {
        double GameTime = 0;
        double PhysicsTime = 0;
        double RealTime = 0;
        std::int64_t FrameNumber = 0;
        std::int64_t UtcTicks = 0;
        float FrameTime = 0;
        float UnscaledFrameTime = 0;
        float Scale = 1;
        bool InPhysics = false;
    };
    static State _now;
};

}  // namespace Engine
