/*
 * Plays text scripts that drive the running game, one line after another. Play reads a file, and
 * PlayLine splits each line into words, looks up the first in a table of steps and hands it the
 * rest. Steps register during static initialisation, and a start hook plays the script named in
 * the application's options, if there is one. Steps that look for objects try again each frame
 * until their Patience runs out, then throw. An error climbs through Play, which adds the line, to
 * PlayWhole, which logs it and quits the game with code 1.
 */
#include "engine/scene/Script.h"

#include <fmt/format.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <map>
#include <sstream>
#include <utility>

#include "engine/assets/AuthoredType.h"
#include "engine/base/Background.h"
#include "engine/base/DateTime.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Application.h"
#include "engine/scene/AuthoredCall.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Scenes.h"

namespace Engine {
namespace {

struct KnownStep {
    std::string Usage;
    Script::Step Run;
};

std::map<std::string, KnownStep>& Steps() {
    // Made on first use, so that static initialisers elsewhere may add steps before those of this
    // file have run.
    static auto& steps = *new std::map<std::string, KnownStep>();
    return steps;
}

/// The folder of the script that plays now, from which it names others.
class PlayingFrom {
public:
    // Saves the outer script's folder while setting its own, and the destructor puts it back.
    // Scripts that play one another thus nest like calls.
    explicit PlayingFrom(const std::filesystem::path& script)
        : _outer(std::exchange(Folder(), script.parent_path())) {}
    ~PlayingFrom() { Folder() = _outer; }
    PlayingFrom(const PlayingFrom&) = delete;
    PlayingFrom& operator=(const PlayingFrom&) = delete;

    static std::filesystem::path& Folder() {
        static auto& folder = *new std::filesystem::path();
        return folder;
    }

private:
    const std::filesystem::path _outer;
};

// "Home/Duel" is found as "Menu/Pages/Home/Duel" too.
Object* FindBelow(Object& object, std::string_view path,
                  const std::function<bool(const Object&)>& suits) {
    // An inactive object hides everything below it from the search.
    if (!object.IsActiveInScene()) return nullptr;
    const std::size_t slash = path.find('/');
    if (object.Name() == path.substr(0, slash)) {
        Object* found =
            slash == std::string_view::npos ? &object : object.Find(path.substr(slash + 1));
        // Find may reach an object that is itself inactive or lies below an inactive one, so the
        // result is checked again. If it doesn't suit, the search goes on among the children,
        // where the same name may occur once more.
        if (found && found->IsActiveInScene() && (!suits || suits(*found))) return found;
    }
    for (const Share<Object>& child : object.Children())
        if (Object* found = FindBelow(*child, path, suits)) return found;
    return nullptr;
}

Task<> Wait(Script::Words words) {
    // A missing word makes at() throw std::out_of_range, which PlayLine turns into the step's
    // usage. The other steps rely on this too.
    co_await Script::Delay(Script::ReadSeconds(words.at(0)));
}

Task<> Advance(Script::Words words) {
    Time::Skip(Script::ReadSeconds(words.at(0)));
    // Lets a frame run with the new time before the next line is played.
    co_await NextFrame();
}

Task<> SetDate(Script::Words words) {
    const auto date = DateTime::Parse(words.at(0), DateTimeKind::Utc);
    if (!date) throw Error("no date: " + words[0]);
    Time::SetUtcTicks(date->Ticks());
    co_await NextFrame();
}

Task<> WaitFor(Script::Words words) {
    const double seconds = words.size() > 1 ? Script::ReadSeconds(words[1]) : Script::LongestSearch;
    co_await Script::Find(words.at(0), seconds);
}

Task<> Gone(Script::Words words) {
    Patience patience(Script::LongestSearch);
    // FindNow sees only active objects, so one that was merely switched off counts as gone.
    while (Script::FindNow(words.at(0))) {
        if (patience.HasEnded()) throw Error(fmt::format("{} is still there", words[0]));
        co_await NextFrame();
    }
}

Task<> Say(Script::Words words) {
    Log::Info(words.at(0));
    co_return;
}

// What many scripts begin with stands in one of them.
Task<> PlayOther(Script::Words words) {
    // The folder is read when the step is called, before the other script sets its own. An
    // absolute path replaces the folder altogether.
    return Script::Play(PlayingFrom::Folder() / words.at(0));
}

// What a finger tries that may have been overtaken by events.
Task<> Try(Script::Words words) {
    std::string line;
    // Split has taken the quotes off, so each word gets them again, or one with a space would fall
    // apart: say "a b" is passed on as "say" "a b". No word can contain a quote itself.
    for (const std::string& word : words)
        line += fmt::format("\"{}\" ", word);
    co_await FailureOf(Script::PlayLine(line));
}

// For a program that leads several games at once: it writes the lines one by one, and reads in the
// log what came of each.
Task<> Follow(Script::Words words) {
    std::ifstream lines(words.at(0));
    std::string line;
    for (int number = 1; !Application::IsQuitting();) {
        std::string piece;
        std::getline(lines, piece);
        // A line may arrive in pieces: "say he" in one frame and "llo" with its line break in a
        // later one are joined before anything is played.
        line += piece;
        if (lines.eof()) {  // the line isn't written to its end yet
            // Without this the stream would stay at its end and not see what is appended later.
            lines.clear();
            co_await NextFrame();
            continue;
        }
        // A failed step is only logged and the next line is still played, unlike in Play, where it
        // ends the script.
        const std::exception_ptr failure = co_await FailureOf(Script::PlayLine(line));
        Log::Info(failure ? fmt::format("step {} failed: {}", number, Describe(failure))
                          : fmt::format("step {} done", number));
        line.clear();
        ++number;
    }
}

Task<> Quit(Script::Words) {
    Application::Quit();
    co_return;
}

std::string ValueOf(Object& object, const AuthoredPath& path) {
    const ComponentType* type = ComponentType::Find(path.Component);
    for (const Share<Component>& component : object.Components()) {
        // Includes decides by type, so several components may match; one without the field is
        // passed over and the next is tried. An unknown type matches none and ends in the error
        // below.
        if (!type || !type->Includes(*component)) continue;
        if (const AuthoredType::Field* field = component->Type().FindField(path.Member))
            return field->Write(*component);
    }
    throw Error(fmt::format("{} has no {}.{}", object.Path(), path.Component, path.Member));
}

Task<> Check(Script::Words words) {
    const AuthoredPath path(words.at(0));
    const std::string& expected = words.at(1);
    // The path's object part is searched for as in "find"; the component and field are looked up
    // on what is found.
    Object* object = co_await Script::Find(std::string(path.Object));
    // Labels follow their values a frame later: what is not so yet may still come.
    Patience patience(1);
    while (true) {
        const std::string value = ValueOf(*object, path);
        // The script's own quotes are gone as well.
        std::string plain = value;
        std::erase(plain, '"');
        // Compares text, not numbers: "1" and "1.0" differ.
        if (plain == expected) co_return;
        if (patience.HasEnded())
            throw Error(fmt::format("{} is {}, not {}", words[0], value, expected));
        co_await NextFrame();
    }
}

// Runs during static initialisation. AddStep returns true or aborts, so the chain isn't cut short.
const bool areAdded =
    Script::AddStep("wait", "wait SECONDS", &Wait) &&
    Script::AddStep("advance", "advance TIME (as 30s, 5m, 2h or 1d; moves the clock)", &Advance) &&
    Script::AddStep("date", "date TIME (as 2026-07-03T13:00, UTC; sets the calendar)", &SetDate) &&
    Script::AddStep("find", "find OBJECT [TIME] (waits for it, 10 seconds or longer)", &WaitFor) &&
    Script::AddStep("gone", "gone OBJECT", &Gone) &&
    Script::AddStep("check", "check OBJECT/COMPONENT.FIELD VALUE", &Check) &&
    Script::AddStep("say", "say TEXT (in the log)", &Say) &&
    Script::AddStep("play", "play FILE (another script; a path begins beside this one)",
                    &PlayOther) &&
    Script::AddStep("try", "try STEP (which may fail)", &Try) &&
    Script::AddStep("follow", "follow FILE (plays each line that is added to it)", &Follow) &&
    Script::AddStep("quit", "quit", &Quit);

std::exception_ptr stopped;  // the script that was to play the game

// Much is said while the game ends, so why it did is said once more at the very last.
const bool tellsLast = Application::AddStartHook(StartPhase::Log, "Script", [] {
    Application::AddEndHook([] {
        if (const std::exception_ptr why = std::exchange(stopped, nullptr))
            Log::Exception(Application::Options().Script.string(), why);
    });
});

// Catches everything itself, since its caller forgets the task and would not learn of a failure.
// After a script that succeeds, a game with a window simply goes on.
Task<> PlayWhole(std::filesystem::path file) {
    try {
        co_await Script::Play(file);
        // Nobody could end a game without a window.
        if (Application::Options().IsHeadless) Application::Quit();
    } catch (...) {
        Log::Exception(file.string());
        stopped = std::current_exception();
        Application::Quit(1);
    }
}

const bool startsWithGame = Application::AddStartHook(StartPhase::Script, "Script", [] {
    const std::filesystem::path& file = Application::Options().Script;
    if (!file.empty()) PlayWhole(file).Forget();
});

}  // namespace

bool Patience::HasEnded() {
    // Each frame costs at most this much, however long it really took. A frame that hangs for 3 s
    // takes 0.05 s off, so a patience of 1 s lasts about 20 frames or more.
    constexpr double LongestFrame = 0.05;  // s
    const double longest = static_cast<double>(Time::FrameNumber() - _lastFrame) * LongestFrame;
    // Time in which the background is busy isn't counted. The two lines below run regardless, so
    // it isn't charged afterwards either. A second call in the same frame costs nothing, as no
    // frame has passed.
    if (!Background::IsBusy()) _left -= std::min(Time::RealTime() - _lastTime, longest);
    _lastTime = Time::RealTime();
    _lastFrame = Time::FrameNumber();
    return _left < 0;
}

bool Script::AddStep(std::string name, std::string usage, Step step) {
    // An existing step is not overwritten; the message below shows the usage of the one that was
    // there first.
    const auto [place, isNew] =
        Steps().try_emplace(std::move(name), KnownStep{std::move(usage), std::move(step)});
    if (isNew) return true;
    // Before the game begins there is no log, and nobody could catch an exception.
    fmt::print(stderr, "Two steps of scripts are named \"{}\": {}\n", place->first,
               place->second.Usage);
    std::abort();
}

Task<> Script::Play(std::filesystem::path file) {
    // The whole text is read before the first line plays, so later changes to the file have no
    // effect on this run.
    std::istringstream lines(Files::Read(file));
    // Lives as long as the coroutine, across its waits, and gives the folder back also when a line
    // throws.
    const PlayingFrom here(file);
    std::string line;
    for (int number = 1; std::getline(lines, line); ++number) {
        try {
            co_await PlayLine(line);
        } catch (...) {
            // The cause is kept inside, so a failure in a script played by another names the line
            // in each of them.
            throw Error(fmt::format("line {} ({})", number, line), std::current_exception());
        }
        if (Application::IsQuitting()) co_return;
    }
}

Task<> Script::PlayLine(std::string line) {
    Words words = Split(line);
    if (words.empty()) co_return;
    const auto step = Steps().find(words[0]);
    if (step == Steps().end()) {
        std::string known;
        for (const auto& [name, existing] : Steps())
            known += "\n    " + existing.Usage;
        throw Error(fmt::format("unknown step \"{}\"; there are:{}", words[0], known));
    }
    // Steps count their words from the first argument, without their own name.
    words.erase(words.begin());
    try {
        // A bare "wait" fails in at() and "wait soon" in std::stod; both are logic errors and end
        // as "usage: wait SECONDS".
        co_await step->second.Run(std::move(words));
    } catch (const std::logic_error&) {  // a missing word, or one that is no number
        throw Error("usage: " + step->second.Usage);
    }
}

// Goes through the open scenes in order, then the surviving one, depth first, and returns the
// first match. An empty function accepts any object.
Object* Script::FindNow(std::string_view path, const std::function<bool(const Object&)>& suits) {
    for (const Share<Scene>& scene : Scenes::All())
        for (const Share<Object>& root : scene->Roots())
            if (Object* found = FindBelow(*root, path, suits)) return found;
    return nullptr;
}

Task<Object*> Script::Find(std::string path, double longestSearch) {
    Patience patience(longestSearch);
    while (true) {
        // Looks before asking the patience, so there is at least one search however short the
        // time.
        if (Object* found = FindNow(path)) co_return found;
        if (patience.HasEnded()) throw Error(fmt::format("there is no active {}", path));
        co_await NextFrame();
    }
}

Task<> Script::Delay(double seconds) {
    double end = Time::GameTime() + seconds;
    double before = Time::RealTime();
    while (Time::GameTime() < end) {
        co_await NextFrame();
        // Game time stands still at scale 0, so the end moves towards it by the real time passed.
        // With game time 10 and an end of 12, a pause of 2 real seconds brings the end to 10 and
        // the wait is over.
        if (Time::Scale() == 0) end -= Time::RealTime() - before;
        // Updated in running frames too, so that a pause counts from its own beginning only.
        before = Time::RealTime();
    }
}

Script::Words Script::Split(std::string_view line) {
    Words words;
    bool isQuoted = false;
    // Tells a word that has begun from none at all, so that "" yields an empty word.
    bool isOpen = false;
    for (const char letter : line) {
        // A # starts a comment only where a new word could begin: a#b stays one word.
        if (letter == '#' && !isQuoted && !isOpen) break;
        if (letter == '"') {
            // Quotes switch the mode without ending the word, so a"b c"d becomes the single word
            // ab cd. One that isn't closed runs to the end of the line.
            isQuoted = !isQuoted;
            if (!isOpen) words.emplace_back();
            isOpen = true;
        } else if (std::isspace(static_cast<unsigned char>(letter)) && !isQuoted) {
            isOpen = false;
        } else {
            if (!isOpen) words.emplace_back();
            isOpen = true;
            words.back() += letter;
        }
    }
    return words;
}

double Script::ReadSeconds(const std::string& text) {
    std::size_t end = 0;
    // Reads the leading number and leaves in end where it stopped; the rest is the unit. "1.5h"
    // gives 1.5 and "h", so 5400. Text without a number throws std::invalid_argument.
    const double number = std::stod(text, &end);
    const std::string unit = text.substr(end);
    if (unit.empty() || unit == "s") return number;
    if (unit == "m") return number * 60;
    if (unit == "h") return number * 3600;
    if (unit == "d") return number * 86400;
    throw Error(fmt::format("\"{}\" is no time: it ends in s, m, h or d", text));
}

}  // namespace Engine
