/*
 * Lets a computer rider take to each circuit that has a ride scene, and checks that he keeps to
 * the right path near the pits. AddRider opens the assets, registers the services, sets up the
 * ground detection, builds the track and only then places a bike in the first pit box. Each test
 * moves or redirects that bike, starts it and watches its path over many frames.
 */
#include <filesystem>
#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "game/bike/ai/AIFollowSpline.h"
#include "game/bike/ground/GroundDetectionModule.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/track/Circuit.h"
#include "game/test_rides/RideServices.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

// Ride_X in content/scenes yields the circuit X; other files are passed over. The path is
// relative, so the tests have to run from the directory that holds content.
std::vector<std::string> RacedCircuits() {
    constexpr std::string_view Scene = "Ride_";
    std::vector<std::string> names;
    for (const auto& file : std::filesystem::directory_iterator("content/scenes"))
        if (const std::string name = file.path().stem().string(); name.starts_with(Scene))
            names.push_back(name.substr(Scene.size()));
    return names;
}

class CircuitTest : public Engine::EngineTest, public testing::WithParamInterface<std::string> {
protected:
    ~CircuitTest() override {
        Service::ServiceLocator::Renew();
        // Empty if the test ended before AddRider fetched the asset. The module was initialised
        // with this test's race object, so it is released along with the test.
        if (_grounds)
            dynamic_cast<GroundDetectionSystem::GroundDetectionModule&>(*_grounds).Release();
    }

    /// One that follows the racing line, wherever he stands.
    Vehicle::BikeControllerComponent& AddRider(const std::string& circuitName) {
        Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
        RegisterRideServices();
        Engine::Object& race = Engine::Object::Create("Race");
        _grounds = Engine::Assets::Get<Engine::DataAsset>("vehicle/Grounds");
        dynamic_cast<GroundDetectionSystem::GroundDetectionModule&>(*_grounds).Initialize(race);
        Track = &race.Add<Circuit>();
        // The track's data, from which the pit box is taken below, is there only after this.
        Track->Build(circuitName);
        auto& bike = Engine::Assets::Get<Engine::Template>("vehicle/RaceBike")
                         ->Copy<Vehicle::BikeControllerComponent>(race);
        const Vehicle::CircuitSpot& box = Track->Data().PitBoxes.front();
        bike.RB().SetPlace({box.Position, Engine::Quaternion::Euler(0, box.Heading, 0)});
        // More laps than the test can ride, so that no finish comes in between.
        bike.RacingVehicle().Session().TotalLaps = 99;
        // The set-up is a task that nobody waits for; the two frames after it let it get on before
        // the bike is used.
        bike.InitializeAllComponents().Forget("Bike");
        Frame();
        Frame();
        return bike;
    }

    Engine::Ref<Circuit> Track;

private:
    Engine::Share<Engine::DataAsset> _grounds;
};

TEST_P(CircuitTest, WhoRunsWideIntoThePitEntranceStillFollowsTheRacingLine) {
    Vehicle::BikeControllerComponent& bike = AddRider(GetParam());
    const std::vector<Vehicle::CircuitWaypoint>& lane = Track->Data().Lines[1].Waypoints;
    constexpr int entrance = 26;  // waypoints after the lane leaves the line
    // From one waypoint to the next, so the bike faces and moves the way the lane runs.
    const Engine::Vector3 way = lane[entrance + 1].Position - lane[entrance].Position;
    bike.RB().SetPlace({lane[entrance].Position, Engine::Quaternion::LookRotation(way)});
    // The bike has just been moved, so its progress along the track has to be worked out again
    // from the new place before it starts.
    bike.RacingVehicle().InitializeProgressDistance();
    bike.RacingVehicle().StartRacing();
    bike.RB().SetVelocity(way.Normalized() * 40);
    for (int steps = 0; steps < 100; ++steps) {
        Frame();
        // Checked after each frame, because a brief change to the pit lane would be missed at the
        // end.
        ASSERT_FALSE(bike.RacingVehicle().IsPitstop());
    }
    TakeProblems();  // checkpoints before a race has started
}

TEST_P(CircuitTest, ARiderLeavesThePitsAndTakesTheRacingLine) {
    Vehicle::BikeControllerComponent& bike = AddRider(GetParam());
    bike.FollowSpline().SwitchCurrentAIPath("Pit Lane");
    EXPECT_TRUE(bike.RacingVehicle().IsPitstop());
    bike.RacingVehicle().StartRacing();

    int steps = 0;
    // Ends as soon as the rider has left the lane; the check below tells this from running out of
    // frames.
    for (; steps < 3000 && bike.RacingVehicle().IsPitstop(); ++steps)
        Frame();
    EXPECT_FALSE(bike.RacingVehicle().IsPitstop());
    // Leaves him time to gather speed and to get from the pit exit onto the racing line, within 2
    // to either side.
    for (steps = 0; steps < 500; ++steps)
        Frame();
    EXPECT_GT(bike.CurrentSpeed(), 20);
    EXPECT_TRUE(bike.VehicleIsOnTrack());
    EXPECT_NEAR(bike.FollowSpline().VehicleOffset(), 0, 2);
    TakeProblems();  // checkpoints before a race has started
}

INSTANTIATE_TEST_SUITE_P(All, CircuitTest, testing::ValuesIn(RacedCircuits()),
                         [](const auto& test) { return test.param; });

}  // namespace
}  // namespace Orvane::Race
