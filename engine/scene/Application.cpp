/*
 * Takes the game from its start options through its frames to an orderly end. Start resets the
 * shared State, locks the data folder, opens the content and the language, runs the start hooks
 * and opens the first scene. Run then makes frames until Quit or a signal sets a flag, and leaves
 * the rest to End. End still runs frames for a few seconds so that unfinished saves can complete,
 * then closes the scenes and undoes the start. A process can go through this more than once, as
 * Start ends a run that is still going.
 */
#include "engine/scene/Application.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <csignal>
#include <ctime>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/assets/DataFile.h"
#include "engine/assets/Localisation.h"
#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/DateTime.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/FolderLock.h"
#include "engine/base/Join.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Random.h"
#include "engine/base/TaskLoop.h"
#include "engine/base/Time.h"
#include "engine/device/Device.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

/// Counts the time that the machine sleeps too, unlike the library's: the calendar follows it.
struct Clock {
    using duration = std::chrono::nanoseconds;
    using rep = duration::rep;
    using period = duration::period;
    using time_point = std::chrono::time_point<Clock>;
    static constexpr bool is_steady = true;

    // With this the type can serve as a standard clock, which HoldFrameRate needs to sleep until a
    // point in time.
    static time_point now() {
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return time_point(std::chrono::seconds(time.tv_sec) + duration(time.tv_nsec));
    }
};

// Both waits in End share it: if the first takes 2 seconds, the second has 3 left.
constexpr double LongestFinish = 5;  // seconds that unfinished saves may hold up the end

struct StartHook {
    StartPhase Phase;
    std::string Name;
    std::function<void()> Run;
};

// Made on first use, so a hook can be added while other globals are still being set up. It is
// never deleted and so outlasts them too.
std::vector<StartHook>& StartHooks() {
    static auto& hooks = *new std::vector<StartHook>();
    return hooks;
}

// One for the whole process, never deleted. The lock in it keeps the data folder from Start until
// the last step of End.
struct State {
    StartOptions Options;
    FolderLock DataLock;
    std::vector<std::function<void()>> EndHooks;
    std::vector<Task<>> ToFinish;
    int ExitCode = 0;
    bool IsLeft = false;
    bool IsQuitting = false;
    bool IsStarted = false;
    double FixedFrameTime = 0;  // seconds; 0: as measured
};

State& TheState() {
    static auto& state = *new State();
    return state;
}

// A signal handler may write little more than this type. Run looks at it after each frame.
volatile std::sig_atomic_t askedToEndBy = 0;  // the signal

double SecondsSince(Clock::time_point start) {
    return std::chrono::duration<double>(Clock::now() - start).count();
}

// Frames until the tasks are done or the time is used up.
double RunUntilFinished(double timeLeft) {
    const auto start = Clock::now();
    const auto isDone = [](const Task<>& task) { return task.IsDone(); };
    auto before = start;
    while (timeLeft > SecondsSince(start)) {
        // A frame may add further tasks, so the list is looked through again before the next one.
        std::erase_if(TheState().ToFinish, isDone);
        if (TheState().ToFinish.empty()) break;
        // Game time moves by fixed steps without sleeping, but the limit is still measured in real
        // time.
        if (TheState().Options.IsHeadless) {
            FrameLoop::RunFrame(Time::PhysicsStep);
            continue;
        }
        // In real time: a save that waits for an answer must not see its time run out early.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
        const double passed = SecondsSince(before);
        before = Clock::now();
        FrameLoop::RunFrame(passed);
    }
    // It can fall below zero when the last frame took too long. A further call with that value
    // runs no frame.
    return timeLeft - SecondsSince(start);
}

// Only the rest of the frame's time is slept away. At a rate of 50 a frame that took 5 ms waits
// for 15 more, and one that took 30 doesn't wait. A rate of 0 or less sets no limit.
void HoldFrameRate(Clock::time_point frameStart) {
    const int rate = Device::Current().TargetFrameRate;
    if (rate <= 0) return;
    std::this_thread::sleep_until(frameStart + std::chrono::duration_cast<Clock::duration>(
                                                   std::chrono::duration<double>(1.0 / rate)));
}

// content/scenes.json lists the scenes that are opened by number; number 0 comes first.
void OpenFirstScene() {
    const StartOptions& options = TheState().Options;
    const std::filesystem::path file = options.ContentFolder / "scenes.json";
    const auto order = Files::Exists(file)
                           ? FromJson<std::vector<std::string>>(Files::Read(file), file.string())
                           : std::vector<std::string>();
    // The order is set even if a scene is named in the options, so that scenes can still be opened
    // by number later.
    Scenes::SetStartOrder(order);
    if (!options.Scene.empty()) {
        // The index holds assets of other kinds too, so a name that is found need not be a scene.
        const AssetRecord* record = Assets::Index().Find(options.Scene);
        if (!record || record->Kind != "Scene")
            throw Error(fmt::format("there is no scene \"{}\"", options.Scene));
        Scenes::Load(options.Scene, {.Opening = SceneOpening::ReplacesAll, .BecomesActive = true});
    } else if (!order.empty()) {
        Scenes::Load(0);
    }
}

}  // namespace

// The result is always true, so that the call can initialise a global variable. A hook stays for
// later starts as well.
bool Application::AddStartHook(StartPhase phase, std::string name, std::function<void()> hook) {
    StartHooks().push_back({phase, std::move(name), std::move(hook)});
    return true;
}

void Application::AddEndHook(std::function<void()> hook) {
    TheState().EndHooks.push_back(std::move(hook));
}

void Application::Start(StartOptions options) {
    State& state = TheState();
    if (state.IsStarted) End();
    // This replaces the whole state: end hooks, tasks to finish and a fixed frame time from before
    // are gone.
    state = {.Options = std::move(options), .IsStarted = true};
    Time::Reset();
    // The same seed gives the same run, so its calendar begins on the same day too.
    if (state.Options.IsHeadless && state.Options.Seed)
        Time::SetUtcTicks(DateTime(2026, 7, 3, 13).Ticks());
    FrameLoop::Reset();
    Scenes::Reset();
    TaskLoop::Main().SetWaitsForBackground(state.Options.IsHeadless);
    if (state.Options.IsHeadless || !state.Options.Script.empty()) {
        // Nobody sits there to close what the desktop would open.
        Device::Current().OpenLink = [](const std::string& link) { Log::Info("opens " + link); };
    }
    // Done before the hooks and the first scene, so what they draw at random follows from the seed
    // too.
    if (state.Options.Seed) Random::Shared() = Random(*state.Options.Seed);

    DataFolder::Set(state.Options.DataFolder);
    // Two games would write over each other's saves.
    state.DataLock = FolderLock(DataFolder::Path());
    if (!Files::Exists(state.Options.ContentFolder))
        throw Error(fmt::format("the game's content is missing: there is no folder {}",
                                state.Options.ContentFolder.string()));
    // What goes wrong while scanning is logged and doesn't stop the start. A missing content
    // folder does.
    std::vector<std::string> problems;
    Assets::Open(state.Options.AssetIndex.empty()
                     ? AssetIndex::Scan(state.Options.ContentFolder, problems)
                     : AssetIndex::Read(state.Options.AssetIndex, state.Options.ContentFolder));
    for (const std::string& problem : problems)
        Log::Error(problem);
    Localisation::Read(state.Options.ContentFolder / "texts");
    Device::Current().Speak(state.Options.Language);
    Localisation::Select(Localisation::FindLocale(Device::Current().LanguageCode()));

    // The hooks were added in whatever order the globals were set up, so phase and name decide
    // instead. Working on a copy also lets a hook add another one without upsetting the loop; that
    // one first runs at the next start.
    std::vector<StartHook> hooks = StartHooks();
    std::sort(hooks.begin(), hooks.end(), [](const StartHook& a, const StartHook& b) {
        return a.Phase != b.Phase ? a.Phase < b.Phase : a.Name < b.Name;
    });
    for (const StartHook& hook : hooks)
        hook.Run();
    OpenFirstScene();
}

int Application::Run() {
    State& state = TheState();
    // The handler just notes the number. The frame that is running is finished first.
    for (const int signal : {SIGINT, SIGTERM})
        std::signal(signal, [](int number) { askedToEndBy = number; });

    auto before = Clock::now();
    while (!state.IsQuitting) {
        if (state.Options.IsHeadless) {
            FrameLoop::RunFrame(Time::PhysicsStep);
        } else {
            // From the start of the last frame to the start of this one, so the time slept in
            // HoldFrameRate counts too. At a speed of 2, 20 ms become 40; a fixed frame time
            // ignores the speed.
            const double passed = SecondsSince(before);
            before = Clock::now();
            const bool isFixed = state.FixedFrameTime > 0;
            FrameLoop::RunFrame(isFixed ? state.FixedFrameTime : passed * state.Options.Speed);
            HoldFrameRate(before);
        }
        // The code that a shell would give it.
        if (askedToEndBy) Quit(128 + askedToEndBy);
    }
    // Read before End, so a Quit from code that runs during the end no longer changes it.
    const int exitCode = state.ExitCode;
    End();
    return exitCode;
}

// The first code other than 0 stays: after Quit(0), Quit(3) and Quit(5) it is 3.
void Application::Quit(int exitCode) {
    if (TheState().ExitCode == 0) TheState().ExitCode = exitCode;
    TheState().IsQuitting = true;
}

void Application::SetLeft(bool isLeft) {
    // Reports a change and no repeats. The new state is stored first, so the code that is called
    // already sees it through IsLeft.
    if (std::exchange(TheState().IsLeft, isLeft) != isLeft) Lifecycle::RunFocusChanged(!isLeft);
}
bool Application::IsLeft() {
    return TheState().IsLeft;
}

bool Application::IsQuitting() {
    return TheState().IsQuitting;
}
const StartOptions& Application::Options() {
    return TheState().Options;
}
void Application::FixFrameTime(double seconds) {
    // What is loaded then comes after the same number of frames each time.
    TaskLoop::Main().SetWaitsForBackground(TheState().Options.IsHeadless || seconds > 0);
    // With 0 or less the frames follow the measured time again.
    TheState().FixedFrameTime = seconds;
}

Signal<>& Application::Quitting() {
    static auto& quitting = *new Signal<>();
    return quitting;
}

// The task isn't waited for here. End gives it frames until it is done or the time is up.
void Application::FinishBeforeExit(Task<> task) {
    TheState().ToFinish.push_back(std::move(task));
}

// Without a start, or after an earlier end, this does nothing.
void Application::End() {
    State& state = TheState();
    if (!state.IsStarted) return;
    state.IsQuitting = true;
    // Before anybody hears of the end, so that no handler opens another scene.
    Scenes::RefuseLoads();
    // An error in a handler is logged, as the saves and the steps below must still get their turn.
    try {
        Quitting().Raise();
    } catch (...) {
        Log::Exception("quitting");
    }
    Lifecycle::RunQuitting();
    // The first wait comes while the scenes are still open, for tasks that work with what is in
    // them.
    const double timeLeft = RunUntilFinished(LongestFinish);
    // What closes may save once more.
    Scenes::CloseAll();
    RunUntilFinished(timeLeft);

    // The last hook added runs first, so it can still use what earlier ones clean up. Each is
    // taken off the list before it runs: one that throws isn't tried again, and one that adds
    // another doesn't disturb the loop.
    while (!state.EndHooks.empty()) {
        const std::function<void()> hook = std::move(state.EndHooks.back());
        state.EndHooks.pop_back();
        try {
            hook();
        } catch (...) {
            Log::Exception("the end of the process");
        }
    }
    TaskFrame::StopAll();
    Background::Stop();
    Preferences::Shared().Flush();
    Lifecycle::ForgetRemoved();
    Lifecycle::ForgetRemoved();
    DataFile::ReleaseAll();
    // Once more, for values that were set while the steps since the first flush let things go.
    Preferences::Shared().Flush();
    // Given up after the last write, so the next game to take the folder finds the files complete.
    state.DataLock = {};
    state.IsStarted = false;
}

}  // namespace Engine
