/*
 * Checks which lines the logger puts into its file, into the console or into both, and how it
 * takes in the engine's own warnings. The fixture listens to everything that the engine's log
 * writes and begins with an empty file. Copying warnings into the file works through a registered
 * service, so the second test registers one first.
 */
#include "game/core/debugger/OrvaneLogger.h"

#include <gmock/gmock.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "game/core/debugger/LoggerErrorMessageHandlerService.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane::Debugger {
namespace {

using Engine::Log::Written;
using testing::AllOf;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using testing::StartsWith;

class OrvaneLoggerTest : public Engine::EngineTest {
protected:
    OrvaneLoggerTest() {
        _hears =
            Written().Add([this](const Engine::LogLine& line) { Console.push_back(line.Text); });
        OrvaneLogger::ClearLogFile();
        // Comes last, so that lines written while the file is cleared don't count.
        Console.clear();
    }
    // The callback holds a pointer to this fixture and must not outlive it.
    ~OrvaneLoggerTest() override { _hears.Remove(); }

    std::filesystem::path File() { return Engine::DataFolder::Path() / "DebugLog.txt"; }
    // A missing file reads as empty, so it doesn't matter whether clearing empties the file or
    // deletes it.
    std::string Text() { return Engine::Files::Exists(File()) ? Engine::Files::Read(File()) : ""; }

    std::vector<std::string> Console;

private:
    Engine::Subscription _hears;
};

TEST_F(OrvaneLoggerTest, LinesGoToTheFileAndTheConsole) {
    OrvaneLogger::Log("lights out");
    OrvaneLogger::Log(FileOnlyLogMessage("quietly"));
    // A message with a path of its own goes to that file and also to the console, unlike the one
    // above it, which stays out of the console.
    OrvaneLogger::Log({"elsewhere", Engine::DataFolder::Path() / "Other.txt"});
    EXPECT_THAT(Text(), AllOf(HasSubstr(" - lights out\n"), EndsWith(" - quietly\n")));
    EXPECT_THAT(Engine::Files::Read(Engine::DataFolder::Path() / "Other.txt"),
                EndsWith(" - elsewhere\n"));
    EXPECT_THAT(Console,
                ElementsAre(AllOf(StartsWith("<color=white>"), EndsWith("lights out</color>")),
                            HasSubstr("elsewhere")));
    OrvaneLogger::ClearLogFile();
    EXPECT_EQ(Text(), "");
}

TEST_F(OrvaneLoggerTest, CopiesTheEnginesProblemsWhileRegistered) {
    auto& services = Service::ServiceLocator::Current();
    services.RegisterOrReplace<IErrorMessageHandlerService>(
        Engine::MakeShare<LoggerErrorMessageHandlerService>());
    Engine::Log::Info("all is well");
    Engine::Log::Warning("rain ahead");
    // An empty text becomes a warning, which then takes the same way into the file as the engine's
    // own.
    OrvaneLogger::Log("");
    // With who has said it.
    EXPECT_THAT(Text(), AllOf(HasSubstr(" - Warning: rain ahead\n  "),
                              HasSubstr(" - Warning: Received a null log message.\n  ")));
    EXPECT_THAT(Text(), Not(HasSubstr("all is well")));

    // A file that can't be written is reported once, and not into itself.
    Engine::Files::Delete(File());
    // A folder in the file's place makes each attempt to write fail.
    std::filesystem::create_directory(File());
    TakeProblems();
    OrvaneLogger::Log("lost");
    EXPECT_THAT(TakeProblems(), ElementsAre(StartsWith("Failed to write in log file: ")));
    // The next test needs the name free for a file again.
    std::filesystem::remove(File());
}

}  // namespace
}  // namespace Orvane::Debugger
