/*
 * Feeds lists of words to the command line reader and checks what it makes of them. Good words
 * must fill the fields for the ride and the start, while unusable ones must end in an error.
 */
#include "game/boot/CommandLine.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"

namespace Orvane {
namespace {

TEST(CommandLineTest, ReadsWhatWasAskedFor) {
    CommandLine line;
    line.Read(std::vector<std::string>{"--ride", "Qasira", "--laps", "2", "--headless", "--speed",
                                       "0.5", "--seed", "7", "--size", "1080x2340"});
    EXPECT_TRUE(line.IsRide && line.Start.IsHeadless);
    EXPECT_EQ(line.Ride.Circuit, "Qasira");
    EXPECT_EQ(line.Ride.Laps, 2);
    EXPECT_EQ(line.Start.Speed, 0.5);
    EXPECT_EQ(line.Start.Seed, 7);
    EXPECT_EQ(line.Start.ScreenSize, Engine::Vector2(1080, 2340));
    EXPECT_FALSE(line.HasAudience());
    // The same object reads again, and a recording alone is enough to make an audience.
    line.Read(std::vector<std::string>{"--record", "race.wav"});
    EXPECT_TRUE(line.HasAudience()) << "somebody will hear it";
}

TEST(CommandLineTest, RefusesWhatCanNotRun) {
    // Each case is an option with a bad value, except the lone "--seed", which lacks one, and
    // "--sped", which is no option.
    const std::vector<std::string> cases[] = {
        {"--speed", "-1"},  {"--speed", "0"},    {"--speed", "nan"},  {"--speed", "1e99"},
        {"--speed", "2x"},  {"--laps", "0"},     {"--laps", "1e99"},  {"--laps", "1.5"},
        {"--bikes", "-22"}, {"--seed", "seven"}, {"--seed"},          {"--sped", "2"},
        {"--times", "0"},   {"--size", "540"},   {"--size", "0x960"},
    };
    for (const std::vector<std::string>& words : cases) {
        CommandLine line;
        EXPECT_THROW(line.Read(words), Engine::Error) << words[0] << " " << words.back();
    }
}

}  // namespace
}  // namespace Orvane
