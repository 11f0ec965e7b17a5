#include "game/race/track/Circuit.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Template.h"
#include "game/race/RaceManager.h"
#include "game/vehicle/BikeControllerComponent.h"
#include "game/vehicle/ground/GroundDetectionModule.h"
#include "support/EngineTest.h"

namespace Orvane::Race {
namespace {

class CircuitTest : public Engine::EngineTest, public testing::WithParamInterface<const char*> {};

TEST_P(CircuitTest, ARiderLeavesThePitsAndTakesTheRacingLine) {
    Engine::Assets::Open(Engine::AssetIndex::Scan("content", Problems));
    Engine::Object& race = Engine::Object::Create("Race");
    const auto grounds = Engine::Assets::Get<Engine::DataAsset>("vehicle/Grounds");
    dynamic_cast<GroundDetectionSystem::GroundDetectionModule&>(*grounds).Initialize(race);
    auto& circuit = race.Add<Circuit>();
    circuit.Build(GetParam());
    RaceManager::TotalLaps = 99;

    const Vehicle::CircuitSpot& box = circuit.Data().PitBoxes.front();
    auto& bike = Engine::Assets::Get<Engine::Template>("vehicle/RaceBike")
                     ->Copy<Vehicle::BikeControllerComponent>(race);
    bike.RB().SetPlace({box.Position, Engine::Quaternion::Euler(0, box.Heading, 0)});
    bike.InitializeAllComponents().Forget("Bike");
    Frame();
    Frame();
    bike.FollowSpline().SwitchCurrentAIPath("Pit Lane");
    EXPECT_TRUE(bike.RacingVehicle().IsPitstop());
    bike.RacingVehicle().StartRacing();

    int steps = 0;
    for (; steps < 3000 && bike.RacingVehicle().IsPitstop(); ++steps)
        Frame();
    EXPECT_FALSE(bike.RacingVehicle().IsPitstop());
    for (steps = 0; steps < 500; ++steps)
        Frame();
    EXPECT_GT(bike.CurrentSpeed(), 20);
    EXPECT_TRUE(bike.VehicleIsOnTrack());
    EXPECT_NEAR(bike.FollowSpline().VehicleOffset(), 0, 2);
    TakeProblems();  // checkpoints before a race has started
}

INSTANTIATE_TEST_SUITE_P(All, CircuitTest, testing::Values("Harrowfell", "PortCorvane", "Qasira"),
                         [](const auto& test) { return std::string(test.param); });

}  // namespace
}  // namespace Orvane::Race
