#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "engine/base/Task.h"
#include "engine/base/Time.h"

namespace Engine {

class Object;

/// How long a step waits for something, measured by what the game could do meanwhile: time doesn't
/// count while files are read, and a slow frame counts as a short one. So a busy machine fails no
/// script.
class Patience {
public:
    explicit Patience(double seconds) : _left(seconds) {}
    /// Ask again in each frame or after a few.
    bool HasEnded();

private:
    double _left;  // s
    double _lastTime = Time::RealTime();
    std::int64_t _lastFrame = Time::FrameNumber();
};

/// Plays the game by itself, one step a line:
///
///     wait 3                      # seconds of game time
///     tap Home/Duel
///     check Home/Title/Label.Text "Gridvane"
///     quit
///
/// A step that fails ends the process with a non-zero code and says which line and which object it
/// was.
class Script {
public:
    using Words = std::vector<std::string>;
    using Step = std::function<Task<>(Words words)>;

    /// Beside the code of what a step does, as `Script::AddStep("tap", "tap OBJECT", &Tap)`.
    static bool AddStep(std::string name, std::string usage, Step step);

    static Task<> Play(std::filesystem::path file);
    static Task<> PlayLine(std::string line);

    static constexpr double LongestSearch = 10;  // s in which an object may still appear
    /// The active object at this path, which may begin anywhere below a scene's root. It waits for
    /// it; fails when there is none.
    static Task<Object*> Find(std::string path, double longestSearch = LongestSearch);
    /// The first one that is there now and suits; none when there is none.
    static Object* FindNow(std::string_view path,
                           const std::function<bool(const Object&)>& suits = {});

    /// Of the game's time, and of real time while the game is paused.
    static Task<> Delay(double seconds);

    /// Words between blanks; double quotes hold blanks together; # begins a remark.
    static Words Split(std::string_view line);
    /// As 30s, 5m, 2h or 1d.
    static double ReadSeconds(const std::string& text);
};

}  // namespace Engine
