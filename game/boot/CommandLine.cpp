/*
 * Turns the words of the command line into settings by way of one table, Options. Read finds a
 * word's entry, takes the next word if the entry names a value, and lets the entry's Set write
 * into the CommandLine. Number, Size and Choice check the text and throw an error that doesn't
 * name the option; Read puts the name in front. Usage prints the same table, so a new entry is
 * both understood and listed.
 */
#include "game/boot/CommandLine.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>

#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"

namespace Orvane {
namespace {

struct Option {
    const char* Name;
    const char* Value;  // none: a switch
    const char* Help;
    // A plain function pointer, so the lambdas in the table can't capture anything and get all
    // they need as arguments. A switch is passed an empty value.
    void (*Set)(CommandLine& line, const std::string& value);
};

/// The whole text must be a number from the least to the most.
template <class T>
T Number(const std::string& text, T least, T most) {
    T number{};
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    // The stop must be at the end, or "12abc" would pass as 12. A text that reads as NaN fails
    // both comparisons, so it is refused as well.
    const bool fits = error == std::errc() && stop == end && number >= least && number <= most;
    if (!fits)
        throw Engine::Error(
            fmt::format("needs a number from {} to {}, not \"{}\"", least, most, text));
    return number;
}

/// Width and height in pixels.
Engine::Vector2 Size(const std::string& text) {
    constexpr int Least = 100, Most = 8000;
    // Without an x, cross is the text's length: all of it becomes the width and the height is
    // empty, which Number refuses. "1080x2340" splits at 4 into 1080 and 2340. In "1080x2340x5"
    // the height would be "2340x5", which is refused too.
    const std::size_t cross = std::min(text.find('x'), text.size());
    const std::string height = cross < text.size() ? text.substr(cross + 1) : "";
    return {float(Number(text.substr(0, cross), Least, Most)), float(Number(height, Least, Most))};
}

/// One of an enumeration's names.
template <class E>
E Choice(const std::string& text) {
    // The text must be one of the enumeration's names. Otherwise all of them are gathered for the
    // message, so whoever wrote it sees the choice.
    if (const std::optional<E> value = Engine::ParseEnum<E>(text)) return *value;
    std::string names;
    for (const Engine::EnumEntry& entry : Engine::EnumEntries<E>())
        names += fmt::format("{}{}", names.empty() ? "" : ", ", entry.Name);
    throw Engine::Error(fmt::format("needs one of {}, not \"{}\"", names, text));
}

// The order here is the order in the help. Whether Value is null decides if the following word is
// consumed, so it must agree with what Set expects.
constexpr Option Options[] = {
    {"--scene", "NAME", "open this scene instead of the first one",
     [](CommandLine& line, const std::string& value) { line.Start.Scene = value; }},
    {"--script", "FILE", "play by script: one step a line, \"unknown step\" lists them",
     [](CommandLine& line, const std::string& value) { line.Start.Script = value; }},
    {"--headless", nullptr, "without a window, as fast as the machine can",
     [](CommandLine& line, const std::string&) { line.Start.IsHeadless = true; }},
    {"--data", "DIR", "keep the player's files here",
     [](CommandLine& line, const std::string& value) { line.Start.DataFolder = value; }},
    {"--content", "DIR", "what is authored, in place of the game's own content/",
     [](CommandLine& line, const std::string& value) {
         line.Start.ContentFolder = value;
         // The index is dropped along with the old folder, so that one set before isn't used with
         // the new content.
         line.Start.AssetIndex.clear();
     }},
    {"--size", "WxH",
     "the window's, in pixels, as in 1080x2340 (as fits the screen; 540x960 by script)",
     [](CommandLine& line, const std::string& value) { line.Start.ScreenSize = Size(value); }},
    {"--seed", "N", "the same random numbers every time; with --headless, the same run",
     [](CommandLine& line, const std::string& value) {
         // The type of the limits decides what is parsed: int here, so a fraction such as 1.5 is
         // refused.
         line.Start.Seed = Number(value, 0, std::numeric_limits<int>::max());
     }},
    {"--language", "CODE", "as on a desktop of this language; a script finds English otherwise",
     [](CommandLine& line, const std::string& value) { line.Start.Language = value; }},
    {"--link", "URL", "as if this link had opened the game",
     [](CommandLine&, const std::string& value) { Engine::Device::Current().StartLink = value; }},
    {"--phone", nullptr, "as on a phone: driven with the thumbs instead of keys",
     [](CommandLine& line, const std::string&) { line.IsPhone = true; }},
    {"--speed", "N", "a window's time runs N times as fast",
     [](CommandLine& line, const std::string& value) {
         // Both limits are doubles, which makes Number read a fraction. The lower one keeps time
         // from standing still or running backwards.
         line.Start.Speed = Number(value, 0.01, 100.0);
     }},
    {"--record", "FILE", "what is heard, as a .wav, in place of the sound card",
     [](CommandLine& line, const std::string& value) {
         line.Recording = value;
         // Sounds need the races to be dressed, which doesn't happen by itself without a window.
         line.HasLooks = true;
     }},
    {"--ride", "CIRCUIT", "a race by itself on one of content/circuits, then how it went",
     [](CommandLine& line, const std::string& value) {
         // Only this option makes the run a ride; those below merely fill in its details. It also
         // sets the scene, and as words are applied in order, a --scene after it would win.
         line.IsRide = true;
         line.Ride.Circuit = value;
         line.Start.Scene = Race::Ride::Scene;
     }},
    {"--bikes", "N", "that ride in it (22)",
     [](CommandLine& line, const std::string& value) { line.Ride.Bikes = Number(value, 1, 100); }},
    {"--laps", "N", "that they ride (as many as in a duel)",
     [](CommandLine& line, const std::string& value) { line.Ride.Laps = Number(value, 1, 1000); }},
    {"--series", "N", "in which they meet (1): in later ones riders may fall",
     [](CommandLine& line, const std::string& value) {
         // The type is named because the bare limits would make it int.
         line.Ride.Series = Number<std::uint16_t>(value, 1, 12);
     }},
    {"--weather", "NAME", "there: SUNNY, CLOUDY, LIGHT_RAIN or HEAVY_RAIN",
     [](CommandLine& line, const std::string& value) {
         line.Ride.Weather = Choice<WeatherType>(value);
     }},
    {"--tyres", "NAME", "of the player's riders: SOFT, MEDIUM, HARD, SOFT_RAIN or MEDIUM_RAIN",
     [](CommandLine& line, const std::string& value) {
         line.Ride.Tyres = Choice<TireType>(value);
     }},
    {"--rival-tyres", "NAME", "of the rival's riders; the computer chooses otherwise",
     [](CommandLine& line, const std::string& value) {
         line.Ride.RivalTyres = Choice<TireType>(value);
     }},
    {"--strength", "N", "of the player's team against the rival's (1)",
     [](CommandLine& line, const std::string& value) {
         line.Ride.Strength = Number(value, 0.1f, 10.0f);
     }},
    {"--idle", nullptr, "the player gives no orders",
     [](CommandLine& line, const std::string&) { line.Ride.IsIdle = true; }},
    {"--skilled", nullptr, "the player gives better orders than the autopilot",
     [](CommandLine& line, const std::string&) { line.Ride.IsSkilled = true; }},
    {"--pace", "NAME", "of all riders, without tiring: Eco, Fast, Push or Attack",
     [](CommandLine& line, const std::string& value) { line.Ride.Pace = Choice<PaceMode>(value); }},
    {"--times", "N", "so many rides in one process, with the next seeds; a line each",
     [](CommandLine& line, const std::string& value) { line.Rides = Number(value, 1, 100'000); }},
    {"--looks", nullptr, "riders, effects and sounds without a window too",
     [](CommandLine& line, const std::string&) { line.HasLooks = true; }},
    {"--all-fall", nullptr, "each rider falls once, then how they landed",
     [](CommandLine& line, const std::string&) { line.HasLooks = line.Ride.AllFall = true; }},
    {"--help", nullptr, "this list",
     [](CommandLine& line, const std::string&) { line.AsksForHelp = true; }},
};

}  // namespace

// Works from left to right, so a repeated option overrides the earlier one. If a word is refused,
// what the words before it have set stays set.
void CommandLine::Read(std::span<const std::string> words) {
    for (std::size_t i = 0; i < words.size(); ++i) {
        const std::string& word = words[i];
        // The name is compared as a string_view, thus by its characters; two char pointers would
        // be compared by address.
        const auto option = std::ranges::find(Options, std::string_view(word), &Option::Name);
        if (option == std::end(Options)) throw Engine::Error("unknown option " + word);
        // The index moves on only for options with a value. The next word is taken whatever it
        // looks like: after --scene, even --headless would be a scene's name. If there is none,
        // the message tells what kind of value is wanted.
        if (option->Value && ++i == words.size())
            throw Engine::Error(fmt::format("{} needs a value: {}", word, option->Value));
        try {
            option->Set(*this, option->Value ? words[i] : "");
        } catch (const Engine::Error& problem) {
            // Completes the helper's message, as in: --bikes needs a number from 1 to 100, not
            // "x".
            throw Engine::Error(fmt::format("{} {}", word, problem.what()));
        }
    }
}

std::string CommandLine::Usage() {
    std::string usage = "./play [OPTIONS]\n\n";
    // Name and value together are padded to 16 characters to line up the help. A longer pair isn't
    // cut: "--rival-tyres NAME" has 18 and pushes its help two columns to the right.
    for (const Option& option : Options)
        usage += fmt::format("  {:<16} {}\n",
                             fmt::format("{} {}", option.Name, option.Value ? option.Value : ""),
                             option.Help);
    return usage;
}

}  // namespace Orvane
