/*
 * Starts the game from the command line, either plainly or for one or more rides that print a
 * report. main reads the words and sets the static switches of engine and game, then Run starts
 * and runs the application once for each ride. The exit code is 2 for a bad command line, 1 if a
 * start fails, 0 for help, and otherwise the application's own.
 */
#include <fmt/format.h>
#include <unistd.h>

#include <cstdlib>
#include <random>

#include "engine/assets/UnseenPictures.h"
#include "engine/audio/SoundRecording.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/device/Desktop.h"
#include "engine/device/Device.h"
#include "engine/scene/Audience.h"
#include "game/boot/CommandLine.h"
#include "game/race/RaceManager.h"

namespace {

using Orvane::CommandLine;
using Orvane::Race::Ride;

// The first variable that is set and not empty wins, in the order of precedence that POSIX gives
// them. The value is returned as it is, for example "de_DE.UTF-8".
std::string LanguageOfTheDesktop() {
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        const char* const value = std::getenv(name);
        if (value && *value) return value;
    }
    return "";
}

void TellHowTheRideWent(const Orvane::Race::RideReport& report) {
    fmt::print("{}\n{}\n", report.Table(), Engine::ToJson(report));
    Engine::Application::Quit();
}

// For a series of rides: one line of JSON each, so that a program can read the output line by
// line.
void TellInOneLine(const Orvane::Race::RideReport& report) {
    fmt::print("{}\n", Engine::ToJson(report));
    Engine::Application::Quit();
}

void PrepareRide(CommandLine& line) {
    Ride::OnEnded().Add(line.Rides > 1 ? &TellInOneLine : &TellHowTheRideWent);
    // A given seed is kept. Otherwise one from 0 to 999999 is drawn; in a series it is the first
    // ride's.
    if (line.Start.Seed) return;
    line.Start.Seed = static_cast<int>(std::random_device()() % 1'000'000);
    fmt::print("--seed {} repeats this ride.\n", *line.Start.Seed);
}

bool Start(const Engine::StartOptions& options) {
    try {
        Engine::Application::Start(options);
        return true;
    } catch (...) {
        const std::string why = Engine::Describe(std::current_exception());
        fmt::print(stderr, "The game can't start: {}\n", why);
        // Whoever clicked on it sees no terminal.
        if (!isatty(STDERR_FILENO) && options.Script.empty() && !options.IsHeadless)
            Engine::RemindOnDesktop("The game can't start", why);
        return false;
    }
}

/// Rides may follow each other, each with the next seed. Whoever breaks one off ends them all.
int Run(Engine::StartOptions options, int times) {
    int ridden = 0;
    Ride::OnEnded().Add([&ridden](const Orvane::Race::RideReport&) { ++ridden; });
    for (int ride = 1;; ++ride) {
        if (!Start(options)) return 1;
        const int exitCode = Engine::Application::Run();
        // A ride that is broken off doesn't raise `ridden`. If that happens to the second of
        // three, `ridden` is 1 and `ride` is 2, so the series ends. Three full rides from seed 41
        // use 41, 42 and 43.
        if (exitCode != 0 || ridden < ride || ride == times) return exitCode;
        if (options.Seed) ++*options.Seed;
    }
}

}  // namespace

// The 0 in the setenv calls keeps a value that the user has set. Both calls come first because the
// libraries read these variables when they start.
int main(int count, char** words) {
    // The software GL driver draws post-processed pictures wrongly with this extension.
    setenv("MESA_EXTENSION_OVERRIDE", "-GL_EXT_shader_framebuffer_fetch", 0);
    // Or the sound would stay on the loudspeakers when the player puts on his headphones.
    setenv("ALSOFT_CONF", CONTENT_FOLDER "/sounds/openal.conf", 0);
    CommandLine line{.Start = {.DataFolder = Engine::DataFolder::UsualFor("gridvane"),
                               .ContentFolder = CONTENT_FOLDER,
                               .AssetIndex = ASSET_INDEX}};
    try {
        line.Read(std::vector<std::string>(words + 1, words + count));
    } catch (const Engine::Error& problem) {
        fmt::print(stderr, "{}\n\n{}", problem.what(), CommandLine::Usage());
        return 2;
    }
    if (line.AsksForHelp) {
        fmt::print("{}", CommandLine::Usage());
        return 0;
    }
    // The checks of a script name English texts.
    if (line.Start.Language.empty() && line.Start.Script.empty())
        line.Start.Language = LanguageOfTheDesktop();
    Engine::Device::Current().IsMobile = line.IsPhone;
    Engine::Device::Current().IsAndroid = line.IsPhone;
    if (line.IsRide) PrepareRide(line);
    Engine::Audience::IsThere = line.HasAudience();
    if (!Engine::Audience::IsThere) Engine::ReadPicturesUnseen();
    Engine::SoundRecording::OfTheGame = line.Recording;
    Ride::Options = line.Ride;
    Orvane::Race::RaceManager::HasLooks = line.HasLooks;
    return Run(line.Start, line.IsRide ? line.Rides : 1);
}
