/*
 * Makes one test of each script in a folder and plays it on the real content, frame by frame,
 * until it ends. A script passes if it finishes in time, without an error, and has made the
 * application quit.
 */
#include <algorithm>

#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// Plays tests/play/start/ without a display. To watch one: ./play --script FILE
class StartScriptsTest : public EngineTest,
                         public testing::WithParamInterface<std::filesystem::path> {
protected:
    StartScriptsTest() {
        Restart(std::filesystem::current_path() / "content");
        // Links that a script taps lead nowhere.
        Device::Current().OpenLink = [](const std::string&) {};
    }
    ~StartScriptsTest() override {
        Application::End();
        Device::Current() = {};
        TakeProblems();  // these starts are meant to have some
    }
};

TEST_P(StartScriptsTest, Ends) {
    const Task<> script = Script::Play(GetParam());
    // 10800 frames at most, so a script that hangs fails and does not run forever.
    constexpr int MostFrames = 180 * 60;
    for (int i = 0; i < MostFrames && !script.IsDone(); ++i)
        Frame();
    ASSERT_TRUE(script.IsDone());
    // Result throws whatever made the script fail.
    EXPECT_NO_THROW(script.Result());
    EXPECT_TRUE(Application::IsQuitting());
}

std::string NameOf(const testing::TestParamInfo<std::filesystem::path>& info) {
    std::string name = info.param.stem();
    // GoogleTest takes only letters, digits and underscores in a name, so "new-player" becomes
    // "new_player".
    std::ranges::replace(name, '-', '_');
    return name;
}

INSTANTIATE_TEST_SUITE_P(All, StartScriptsTest, testing::ValuesIn(Files::List("tests/play/start")),
                         &NameOf);

}  // namespace
}  // namespace Orvane
