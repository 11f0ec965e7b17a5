#pragma once

#include <filesystem>
#include <functional>
#include <optional>
#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Task.h"
#include "engine/base/Vector2.h"

namespace Engine {

struct StartOptions {
    std::filesystem::path DataFolder;  // of this player's files
    std::filesystem::path ContentFolder;
    std::filesystem::path AssetIndex;  // empty: the content folder is looked through at the start
    std::string Scene;                 // opened instead of the first one
    std::filesystem::path Script;      // plays the game by itself
    std::string Language;              // of the device: "de" or "de_AT.UTF-8"; empty: as it is
    std::optional<int> Seed;
    bool IsHeadless = false;
    Vector2 ScreenSize;  // pixels, of the window or as if there were one; none: the usual
    double Speed = 1;    // of a window; without one, time runs as fast as it can
};

/// What starts with the process, in this order; within a phase by name.
enum class StartPhase {
    Log,  // before anybody has something to say
    Window,
    Input,     // from the window
    State,     // which is emptied at the end, when its services have ended
    Display,   // into the window
    Services,  // which end before the display does
    Theme,     // colours and sizes
    Icons,     // in these colours
    Parts,     // whatever needs only the above
    Script,
};

/// The process from its start to its end.
class Application {
public:
    /// Everything that must stand before the first scene opens, without running a frame. Tests may
    /// call it again and again.
    static void Start(StartOptions options);
    /// Frames until the end is asked for. Gives the process's exit code.
    static int Run();
    /// Returns at once; the end comes after this frame. A script's failure gives its own code.
    static void Quit(int exitCode = 0);
    /// Closes all scenes, ends all work and flushes what is to be kept.
    static void End();

    static const StartOptions& Options();
    /// Each frame of a window counts as so many seconds, however long it takes; 0: as measured.
    static void FixFrameTime(double seconds);
    /// The player has left the game and may come back. Meanwhile it stands still; only the calendar
    /// goes on, and with it what is loaded, saved or sent.
    static void SetLeft(bool isLeft);
    static bool IsLeft();
    static bool IsQuitting();
    static Signal<>& Quitting();
    /// Holds up the end until the task is done, for a few seconds at most.
    static void FinishBeforeExit(Task<> task);

    /// Beside the code of what starts with the process. Start hooks may run again and then reset
    /// what they set up.
    static bool AddStartHook(StartPhase phase, std::string name, std::function<void()> hook);
    /// During a run; last added, first called.
    static void AddEndHook(std::function<void()> hook);
};

}  // namespace Engine
