#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/scene/Application.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/SceneFile.h"
#include "engine/scene/Scenes.h"

namespace Engine {

/// Starts the engine afresh without a display, with a player's folder of its own, and ends it after
/// the test. What was logged as a warning or worse fails the test unless it was expected.
class EngineTest : public testing::Test {
protected:
    EngineTest() { Restart({}); }
    ~EngineTest() override {
        Application::End();
        _heard.Remove();
        Log::SetConsole(true);
        std::filesystem::remove_all(_folder);
        EXPECT_EQ(Problems, std::vector<std::string>{});
    }

    /// With the game's own content, or with a folder that the test has written. A scene that is
    /// named here opens instead of the first one.
    void Restart(const std::filesystem::path& content, std::string scene = "") {
        static int number = 0;
        // Later runs of one test may still read what an earlier one has written.
        _folder =
            std::filesystem::temp_directory_path() / ("engine-test-" + std::to_string(getpid()));
        _dataFolder = _folder / std::to_string(++number);
        std::filesystem::create_directories(_dataFolder / "content");
        Log::SetConsole(false);
        _heard.Remove();
        _heard = Log::Written().Add([this](const LogLine& line) {
            if (line.Kind != LogKind::Info) Problems.push_back(line.Text);
        });
        Application::Start({.DataFolder = _dataFolder,
                            .ContentFolder = content.empty() ? _dataFolder / "content" : content,
                            .Scene = std::move(scene),
                            .Seed = 1,
                            .IsHeadless = true});
    }

    /// The problems so far, which then no longer fail the test.
    std::vector<std::string> TakeProblems() { return std::exchange(Problems, {}); }
    void Frame() { FrameLoop::RunFrame(Time::PhysicsStep); }
    /// Puts what a scene file would hold at the top of the active scene.
    Object& Build(const std::string& json);

    std::vector<std::string> Problems;

private:
    std::filesystem::path _folder;  // of this test
    std::filesystem::path _dataFolder;
    Subscription _heard;
};

}  // namespace Engine
