#include <fmt/format.h>

#include <cstdlib>
#include <exception>
#include <filesystem>
#include <string_view>

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/scene/Application.h"
#include "game/race/ride/Ride.h"

namespace {

constexpr std::string_view Usage = R"(./play [OPTIONS]

  --scene NAME     open this scene instead of the first one
  --script FILE    play by script: one step a line, "unknown step" lists them
  --headless       without a window, as fast as the machine can
  --data DIR       keep the player's files here
  --seed N         the same random numbers every time; with --headless, the same run
  --speed N        a window's time runs N times as fast

  --ride CIRCUIT   a race by itself, then how it went: Harrowfell, PortCorvane or Qasira
  --bikes N        that ride in it (22)
  --laps N         that they ride (3)
)";

[[noreturn]] void Complain(const std::string& problem) {
    fmt::print(stderr, "{}\n\n{}", problem, Usage);
    std::exit(2);
}

void TellHowTheRideWent(const Orvane::Race::RideReport& report) {
    fmt::print("{}\n{}\n", report.Table(), Engine::ToJson(report));
    Engine::Application::Quit();
}

Engine::StartOptions ReadOptions(int count, char** words) {
    Engine::StartOptions options{.DataFolder = Engine::DataFolder::UsualFor("gridvane"),
                                 .ContentFolder = CONTENT_FOLDER,
                                 .AssetIndex = ASSET_INDEX};
    for (int i = 1; i < count; ++i) {
        const std::string_view word = words[i];
        const auto value = [&]() -> std::string {
            if (++i >= count) Complain(fmt::format("{} needs a value", word));
            return words[i];
        };
        const auto number = [&] {
            const std::string text = value();
            char* end = nullptr;
            const double read = std::strtod(text.c_str(), &end);
            if (text.empty() || *end)
                Complain(fmt::format("{} needs a number, not \"{}\"", word, text));
            return read;
        };
        if (word == "--scene") {
            options.Scene = value();
        } else if (word == "--script") {
            options.Script = value();
        } else if (word == "--headless") {
            options.IsHeadless = true;
        } else if (word == "--data") {
            options.DataFolder = value();
        } else if (word == "--seed") {
            options.Seed = static_cast<int>(number());
        } else if (word == "--speed") {
            options.Speed = number();
        } else if (word == "--ride") {
            Orvane::Race::Ride::Options.Circuit = value();
            Orvane::Race::Ride::OnEnded().Add(&TellHowTheRideWent);
            options.Scene = Orvane::Race::Ride::Scene;
        } else if (word == "--bikes") {
            Orvane::Race::Ride::Options.Bikes = static_cast<int>(number());
        } else if (word == "--laps") {
            Orvane::Race::Ride::Options.Laps = static_cast<int>(number());
        } else if (word == "--help") {
            fmt::print("{}", Usage);
            std::exit(0);
        } else {
            Complain(fmt::format("unknown option {}", word));
        }
    }
    return options;
}

}  // namespace

int main(int count, char** words) {
    // The software GL driver draws post-processed pictures wrongly with this extension.
    setenv("MESA_EXTENSION_OVERRIDE", "-GL_EXT_shader_framebuffer_fetch", 0);
    const Engine::StartOptions options = ReadOptions(count, words);
    try {
        Engine::Application::Start(options);
    } catch (...) {
        fmt::print(stderr, "The game can't start: {}\n",
                   Engine::Describe(std::current_exception()));
        return 1;
    }
    return Engine::Application::Run();
}
