/*
 * Tests sound files and clips on a small wav file that the fixture writes and removes again. They
 * cover what a clip tells of its file, the error for a path that can't be opened, and a file that
 * vanishes between opening and reading.
 */
#include "engine/audio/AudioClip.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/Error.h"
#include "engine/base/Log.h"

namespace Engine {
namespace {

struct AudioClipTest : testing::Test {
    AudioClipTest() { Log::SetConsole(false); }
    ~AudioClipTest() override {
        Log::SetConsole(true);
        std::filesystem::remove(File);
    }

    // A plain wav file that promises four samples a channel, and holds `bytes` of them.
    void Write(char channels, std::string bytes) const {
        using namespace std::string_literals;
        // The `s` suffix keeps the zero bytes, at which a plain literal would end. The data length
        // is 8 times the channels: four samples of two bytes each.
        std::string text = "RIFF\x34\0\0\0WAVEfmt \x10\0\0\0\x01\0"s + channels +
                           "\0\x40\x1F\0\0\x80\x3E\0\0"s + char(2 * channels) + "\0\x10\0data"s +
                           char(8 * channels) + "\0\0\0"s + bytes;
        std::ofstream(File, std::ios::binary) << text;
    }

    // The process number keeps test processes that run side by side off each other's file.
    std::filesystem::path File =
        std::filesystem::path(testing::TempDir()) / ("Tick" + std::to_string(getpid()) + ".wav");
};

TEST_F(AudioClipTest, ReadsAFile) {
    Write(2, std::string("\x01\0\x03\0\x02\0\x04\0\x03\0\x05\0\x04\0\x06\0", 16));
    const AudioClip clip(SoundFile::Open(File));
    EXPECT_EQ(clip.Name(), File.stem());
    // Length counts samples per channel, four and not the eight values stored.
    EXPECT_FLOAT_EQ(clip.Length(), 4.0f / 8000);
    EXPECT_EQ(clip.Samples(), (AudioSamples{1, 3, 2, 4, 3, 5, 4, 6}));
}

TEST_F(AudioClipTest, WhatCantBeReadIsNamed) {
    try {
        SoundFile::Open("nowhere/Boom.ogg");
        FAIL();
    } catch (const Error& error) {
        EXPECT_THAT(error.what(), testing::HasSubstr("nowhere/Boom.ogg"));
    }
}

TEST_F(AudioClipTest, AFileThatGoesAwayIsSilent) {
    Write(1, std::string("\x01\0\x03\0\x02\0\x04\0", 8));
    const AudioClip clip(SoundFile::Open(File));
    std::filesystem::remove(File);
    // The clip still knows its four samples from opening, but fetches them only now and gives
    // zeros.
    EXPECT_EQ(clip.Samples(), AudioSamples(4));
}

}  // namespace
}  // namespace Engine
