/*
 * Plays whole races by script lines and compares what is shown with what the race knows. Play
 * drives the frame loop until its line is done, so the code after it can look for the objects of
 * the race. From there the tests let the loop run and look at the leaderboard, the camera, a
 * rider's progress or the stats of the vehicles.
 */
#include <gmock/gmock.h>

#include "engine/input/Screen.h"
#include "engine/render/Camera.h"
#include "engine/scene/FrameLoop.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/race/parties/IPartyService.h"
#include "game/race_presentation/cameras/RaceCameraController.h"
#include "game/race_presentation/debug/RiderSteps.h"
#include "game/race_presentation/hud/RaceLeaderboardDisplayer.h"
#include "support/GameTest.h"

namespace Orvane::Race {
namespace {

class EnteredRaceTest : public GameTest {
protected:
    EnteredRaceTest() : GameTest({.Player = "rich"}) {}

    void Play(const char* line) {
        constexpr double longest = 120;  // s
        const Engine::Task<> step = Engine::Script::PlayLine(line);
        // RunUntil gives up after 120 s, and the exception then names the line that did not end.
        if (!RunUntil([&] { return step.IsDone(); }, longest)) throw Engine::TimedOut(line);
        step.Result();
    }
};

TEST_F(EnteredRaceTest, TheBoardShowsNobodyCloserToTheLeaderThanWhoIsAheadOfHim) {
    Play("enter-race");
    Play("find Hud/Screen/Order 30s");
    auto* const board = Engine::Scenes::FindFirst<UI::RaceLeaderboardDisplayer>();
    board->ToggleDetails();
    std::size_t shown = 0;
    for (int i = 0; i < 100; ++i) {
        Engine::FrameLoop::RunFor(0.8);
        // Starts anew at every look at the board: a gap may shrink from one look to the next, but
        // not from one line to the line below it.
        float last = 0;
        for (const auto* line :
             board->GetObject().GetAllBelow<UI::ParticipantPilotLineDisplayer>()) {
            const std::string& gap =
                line->GetObject().Find("Details/Gap")->Get<Engine::Label>()->Text;
            if (gap.empty()) continue;
            EXPECT_GE(std::stof(gap), last);
            last = std::stof(gap);
            ++shown;
        }
    }
    // 100 looks must find more than 10 gaps each on average, so a board that shows nothing cannot
    // pass.
    EXPECT_GT(shown, 1000u);
}

TEST_F(EnteredRaceTest, WhoIsFollowedRidesInTheMiddleOfWhatTheOpenBoardLeaves) {
    Play("enter-race");
    Play("find Hud/Screen/Order 30s");
    Engine::Object& board = Engine::Scenes::FindFirst<UI::RaceLeaderboardDisplayer>()->GetObject();
    board.Get<UI::RaceLeaderboardDisplayer>()->ToggleDetails();
    Engine::FrameLoop::RunFor(1);
    const float width = Engine::Screen::Size().X;
    // With the board's right edge at 600 of 1800 pixels this is (600 + 1800) / 2 / 1800 = 0.67,
    // the middle of the free part as a share of the width.
    const float middle = (Engine::RectTransform::Of(board).WorldCorners()[3].X + width) / 2 / width;
    const auto& cameras = *Engine::Scenes::FindFirst<RaceCameraController>();
    for (int i = 0; i < 20; ++i) {
        Engine::FrameLoop::RunFor(0.5);
        const Engine::Object& bike = *cameras.FollowedBike();
        const Engine::Vector3 saddle =
            bike.Position() + bike.Rotation() * Engine::Vector3::Up * 0.6f;
        EXPECT_NEAR(Engine::Camera::Main()->WorldToViewport(saddle).X, middle, 0.1f);
    }
}

TEST_F(EnteredRaceTest, WhomTestersPutAtHisNextCheckpointHasComeFurther) {
    Play("enter-race");
    Engine::FrameLoop::RunFor(15);
    auto& steps = *Engine::Scenes::FindFirst<RiderSteps>();
    const auto& rider = *steps.GetObject().Get<RaceCameraController>()->FollowedVehicle();
    for (int gate = 0; gate < 3; ++gate) {
        const float before = rider.ProgressDistance();
        steps.PutAtNextCheckpoint();
        // No frame runs between the two readings, so the step itself has to bring the progress up
        // to date.
        EXPECT_GT(rider.ProgressDistance(), before);
        Engine::FrameLoop::RunFor(1);
    }
}

TEST_F(EnteredRaceTest, StatsThatTestersSwitchOffStayOffInTheNextRace) {
    for (const char* line :
         {"enter-race", "debug-menu", "tap Categories/Pilot", "tap Pilot/Rows/RIDERS_STATS/Switch",
          "tap Categories/Bike", "tap Bike/Rows/BIKE_STATS/Switch", "enter-race"})
        Play(line);
    // Equal pairs become one entry, so the single (1, 1) below means that no vehicle of the second
    // race differs.
    std::set<std::pair<float, float>> kinds;
    Parties::CurrentParty()->ForEachVehicle([&](const Vehicle::RacingVehicle& vehicle) {
        auto& bike = *vehicle.Pilot->BikeController();
        kinds.emplace(bike.PilotRaceProperties().StaminaMultiplier(),
                      bike.Engine.MotorTorqueFromRpmCurve.Keys()[0].Value);
    });
    EXPECT_THAT(kinds, testing::ElementsAre(testing::Pair(1, 1)));
}

}  // namespace
}  // namespace Orvane::Race
