/*
 * Loads the scenes of a race again and again, lets a number of frames pass, leaves and checks that
 * nothing of the race remains: one loaded scene, no state controller, the former quality level and
 * no reported problem. Every round hosts a new party with HostDuel() and disposes of it with
 * LeaveRace(). All rounds share one test, so what one of them leaves behind meets the next.
 */
#include <gmock/gmock.h>

#include "engine/device/Device.h"
#include "game/core/scenes/Screens.h"
#include "game/race/Keys.h"
#include "game/race/RaceManager.h"
#include "game/race/parties/IPartyService.h"
#include "game/services/quality/RaceQuality.h"
#include "game/tables/competition/SerieDatabase.h"
#include "game/test_rides/RaceDriver.h"
#include "game/test_rides/Ride.h"
#include "support/GameTest.h"

namespace Orvane::Race {
namespace {

class RaceLeavingTest : public GameTest {
protected:
    // HasLooks belongs to the class and outlives the fixture, so the destructor sets it back for
    // the tests that follow.
    RaceLeavingTest() : GameTest({.Player = "rich"}) { RaceManager::HasLooks = true; }
    ~RaceLeavingTest() override { RaceManager::HasLooks = false; }

    static void HostDuel() {
        const auto serie = SerieDatabase::GetInstance()->GetDataByID(1);
        const auto party =
            Engine::MakeShare<RideParty>(RideParty::Setup{.Serie = serie, .Laps = 1});
        Get<Parties::IPartyService>()->Host(party);
        party->Wake();
    }
    void LeaveRace() {
        Wait(SceneLoading::Screens::Close(Get<SceneLoading::ISceneLoadingService>()));
        Get<Parties::IPartyService>()->Dispose();
    }
};

TEST_F(RaceLeavingTest, AfterARaceThatIsLeftAtAnyMomentTheNextOneBeginsAnew) {
    Wait(SceneLoading::Screens::Close(Get<SceneLoading::ISceneLoadingService>()));
    Engine::Object::Create("Driver").Add<RaceDriver>();
    const Engine::Quality& quality = Engine::Device::Current().Quality;
    // Read before the first race, since the levels expected during and after each race both derive
    // from it; the reference above shows the present level at each later call.
    const int level = quality.Level();
    // In frames: while loading, on the grid, at the start, in the race and at its end.
    for (const int moment : {0, 1, 2, 3, 4, 5, 6, 8, 10, 50, 105, 110, 200, 320, 900, 3200, 3500}) {
        // Puts the moment into the message of a failed check, as all rounds run through the same
        // checks.
        SCOPED_TRACE(moment);
        HostDuel();
        Wait(Get<SceneLoading::ISceneLoadingService>()->LoadScenesAsync(
            {{std::string(Keys::SCENE_ADDRESS_RACE)}, {"race/TrackPresentation"}, {"race/Welcome"}},
            {}));
        // With moment 0 no frame runs here, and the race is left right after the wait for its
        // scenes.
        for (int frame = 0; frame < moment; ++frame)
            Frame();
        EXPECT_EQ(quality.Level(), RaceQuality::RaceLevelOf(level));
        LeaveRace();
        // What was still on its way comes and goes again.
        EXPECT_TRUE(RunUntil(
            [] { return Get<SceneLoading::ISceneLoadingService>()->Loaded().size() == 1; }));
        EXPECT_FALSE(RaceStateController::Instance());
        EXPECT_EQ(quality.Level(), level);
        EXPECT_THAT(TakeProblems(), testing::IsEmpty());
    }
}

}  // namespace
}  // namespace Orvane::Race
