/*
 * Reads the labels that the screen logger draws and checks their order, spacing and lifetime. The
 * logger is a scene component that the fixture registers as a service and then uses only through
 * its interface. Looking at the screen takes a frame, so each look also brings texts that are
 * computed anew up to date.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "engine/base/Preferences.h"
#include "game/core/debugger/DebugFPSInfo.h"
#include "game/core/debugger/DebugLogMessageInfo.h"
#include "game/core/debugger/GUIScreenLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "support/EngineTest.h"

namespace Orvane::Debugger {
namespace {

using namespace Engine;

class ScreenLoggerTest : public EngineTest {
protected:
    ScreenLoggerTest() {
        Object& object = Build(R"({ "name": "Lines", "GUIScreenLogger": {} })");
        Service::ServiceLocator::Current().RegisterOrReplace<IScreenLoggerService>(
            Share<IScreenLoggerService>(object.Get<GUIScreenLogger>()));
        Lines = Service::ServiceLocator::Current().Get<IScreenLoggerService>();
    }
    /// What stands on the screen: "y text".
    std::vector<std::string> Seen() {
        Frame();
        std::vector<std::string> seen;
        for (const Overlay::Label& label : Overlay::Labels())
            seen.push_back(fmt::format("{} {}", label.Position.Y, label.Text));
        return seen;
    }

    Share<IScreenLoggerService> Lines;
};

TEST_F(ScreenLoggerTest, LinesStandBelowEachOtherForAsLongAsTheyAreWanted) {
    FrameLoop::RunFor(0.3);  // until there is a first frame rate
    int lap = 0;
    const auto note = MakeShare<DebugLogMessageInfo>(
        ScreenLogMessage([&lap] { return fmt::format("lap {}", ++lap); }, {}, {}, 30));
    Lines->AddDebugInfo(note);
    Lines->AddTemporaryDebugInfo(MakeShare<DebugLogMessageInfo>(ScreenLogMessage("rain")), 2);
    // The note's text has been asked for once before this frame, hence lap 2. Lines begin at 20,
    // and the note is 30 high, which puts the next one at 50.
    EXPECT_THAT(Seen(), testing::ElementsAre("20 lap 2", "50 rain"));
    Preferences::Shared().Set("DEBUG_FPS", 1);
    // The frame rate goes on top and takes 40, which moves the others down to 60 and 90. Fifty
    // frames a second are steps of 20 ms.
    EXPECT_THAT(Seen(), testing::ElementsAre("20 FPS: 50", "60 lap 3", "90 rain"));
    FrameLoop::RunFor(2);
    // The rain was wanted for 2 s and is gone. The frame rate and the note remain.
    EXPECT_EQ(Seen().size(), 2u);

    Lines->RemoveAllDebugInfoOfType<IDebugInfo>();  // exactly this class: there is none
    EXPECT_TRUE(Lines->HasDebugInfo<DebugFPSInfo>());
    Lines->RemoveAllDebugInfoOfType<DebugFPSInfo>();
    Lines->RemoveDebugInfo(note);
    EXPECT_TRUE(Seen().empty());
}

TEST_F(ScreenLoggerTest, ItGoesWithItsRegistry) {
    Service::ServiceLocator::Renew();
    Frame();
    // The logger's object goes although the fixture still holds a share of the service.
    EXPECT_TRUE(Scenes::Surviving().Roots().empty());
}

}  // namespace
}  // namespace Orvane::Debugger
