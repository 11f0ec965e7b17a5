/*
 * Tests what the circuit and its weather do to the riders: tyre wear and crash risk, the number of
 * laps, yellow flags, portals and dead zones. The tests drive the controllers by hand, for
 * instance with UpdateWeather() or by raising OnCheckpointReached, and read the effect off the
 * bikes of the fixture. Wear and flags act on the bikes only for a time, so the tests also check
 * that the former state comes back.
 */
#include <gmock/gmock.h>

#include "DuelTest.h"
#include "game/bike/ai/AIOvertake.h"
#include "game/bike/model/RaceCrashVehicle.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/RacingVehicles.h"
#include "game/core/events/EventBus.h"
#include "game/race/events/OnWeatherChangedEvent.h"
#include "game/race/track/CheckpointController.h"
#include "game/race/track/RaceYellowFlagManager.h"
#include "game/race/weather/WeatherController.h"

namespace Orvane::Race {
namespace {

using testing::ElementsAre;
using testing::Ne;

TEST_F(DuelTest, AllRidersFeelTheWeather) {
    std::vector<WeatherType> changes;
    EventBus<OnWeatherChangedEvent>::Register(*Bikes[0], [&](const OnWeatherChangedEvent& event) {
        changes.push_back(event.NewWeatherType);
    });
    // Reads the product of all multipliers, so the part of the weather shows as a factor on what
    // was there before.
    const auto wear = [&](std::size_t bike) {
        return Bikes[bike]->RaceTires().FrontTire.DegradationMultipliers.Product();
    };
    const auto risk = [&](std::size_t bike) {
        return Bikes[bike]->RaceCrashVehicle().CrashChanceMultipliers.Product();
    };
    const float before = wear(1);
    {
        // The controller lives in this block only. Its end must take its multiplier off the tyres
        // again, which the comparison with the first value after the block checks.
        WeatherController weather({WeatherType::SUNNY, WeatherType::HEAVY_RAIN}, Party);
        weather.UpdateWeather(1);
        EXPECT_EQ(weather.CurrentWeatherType, WeatherType::SUNNY);  // before the start

        weather.Start();
        weather.UpdateWeather(0.49f);
        EXPECT_FLOAT_EQ(wear(1), before * weather.GetTireDegradationMultiplier());
        EXPECT_FLOAT_EQ(risk(0), 1);
        // The track gets wet over time: right after the start the risk is still 1, and it is above
        // 1 only after these 600 seconds of updates.
        for (float seconds = 0; seconds < 600; seconds += Engine::Time::FrameTime())
            weather.UpdateWeather(1);
        EXPECT_THAT(changes, ElementsAre(WeatherType::HEAVY_RAIN));
        EXPECT_GT(weather.TrackWetness01(), 0);
        EXPECT_GT(risk(1), 1);
        EXPECT_LT(weather.TrackTemp01(), 1);
        weather.Turn();
        weather.UpdateWeather(1);
        // Turn() may lead to any other weather, so the second change is only required to differ
        // from the heavy rain.
        EXPECT_THAT(changes, ElementsAre(WeatherType::HEAVY_RAIN, Ne(WeatherType::HEAVY_RAIN)));
    }
    EXPECT_FLOAT_EQ(wear(1), before);
}

TEST_F(DuelTest, ARaceEndsAlsoWhereTheCircuitLacksItsNumberOfLaps) {
    // A circuit that gives 0 laps is ridden for one lap.
    Party->GetTrack()->LapCount = 0;
    EXPECT_EQ(Party->GetLapCount(), 1);
}

TEST_F(DuelTest, NobodyOvertakesUnderAYellowFlag) {
    using enum PaceMode;
    auto& checkpoints = Engine::Object::Create("Checkpoints").Add<CheckpointController>();
    for (int i = 0; i < 3; ++i)
        Engine::Object::Create("Checkpoint", checkpoints.GetObject()).Add<Checkpoint>();
    Frame();
    auto& flags = Engine::Object::Create("Flags").Add<RaceYellowFlagManager>();
    RacingVehicles vehicles;
    for (const auto& bike : Bikes)
        vehicles.emplace_back(&bike->RacingVehicle());
    flags.Init(vehicles);
    const auto reach = [&](int bike, int sector) {
        CheckpointController::OnCheckpointReached.Raise(*vehicles[bike], sector);
    };
    const auto paces = [&] {
        std::vector<PaceMode> modes;
        for (const int bike : {0, 1, 2})
            modes.push_back(Bikes[bike]->RacePaceVehicle().Strategy.CurrentMode());
        return modes;
    };
    // Gives the riders a known pace, so that the return to it after the flag can be seen.
    for (const int bike : {0, 1, 2})
        Bikes[bike]->RacePaceVehicle().Strategy.SetMode(Eco);

    // Bikes 0 and 5 both pass checkpoint 1 before bike 5 falls out, so the flag holds bike 0 back
    // at once. Bikes 1 and 2 have not come to that sector and keep their pace.
    reach(0, 1);
    reach(5, 1);
    vehicles[5]->OnDNFRace.Raise(*vehicles[5]);
    EXPECT_THAT(paces(), ElementsAre(YellowFlag, Eco, Eco));
    EXPECT_TRUE(Bikes[0]->OvertakeControl().IsLock());
    // Bike 1 enters the sector and is held back in its turn, while bike 0 reaches the next
    // checkpoint, gets its Eco back and may overtake again.
    reach(1, 1);
    reach(0, 2);
    EXPECT_THAT(paces(), ElementsAre(Eco, YellowFlag, Eco));
    EXPECT_FALSE(Bikes[0]->OvertakeControl().IsLock());

    // Another one keeps it out for longer.
    Ride(6);
    // The second wreck lies in the same sector, 6 after the first. After 6 more the flag is still
    // out, and 9 after the second wreck it is gone; without the renewal it would have ended before
    // 12.
    reach(4, 1);
    vehicles[4]->OnDNFRace.Raise(*vehicles[4]);
    Ride(6);
    EXPECT_THAT(paces(), ElementsAre(Eco, YellowFlag, Eco));
    Ride(3);
    EXPECT_THAT(paces(), ElementsAre(Eco, Eco, Eco));
}

TEST_F(DuelTest, UnderAYellowFlagARiderKeepsBehindTheNextOneButNotInAQualifying) {
    for (const int bike : {0, 1}) {
        Session->Vehicles->emplace_back(&Bikes[bike]->RacingVehicle());
        Bikes[bike]->RacingVehicle().UpdatePosition(bike + 1);
    }
    EXPECT_EQ(Bikes[0]->RacingVehicle().NextAhead(), nullptr);
    EXPECT_EQ(Bikes[1]->RacingVehicle().NextAhead(), &Bikes[0]->RacingVehicle());
    // The places stay as they are, so it is this rule alone that leaves nobody ahead of the second
    // rider.
    Session->Rules.IsTimedQualifying = true;
    EXPECT_EQ(Bikes[1]->RacingVehicle().NextAhead(), nullptr);
}

TEST_F(DuelTest, APortalLeadsOnAndABikeBelowTheTrackComesBack) {
    Build(
        R"({ "name": "Entry", "position": [0, 1, 60], "BoxCollider": { "Size": [4, 4, 4], "IsTrigger": true },
               "AIPathPortal": { "PortalType": "Entry" } })");
    Build(
        R"({ "name": "Exit", "position": [0, 1, 200], "AIPathPortal": { "PortalType": "Exit" } })");
    Build(
        R"({ "name": "Depth", "position": [0, 1, 90], "BoxCollider": { "Size": [4, 4, 4], "IsTrigger": true },
               "DeadZoneReset": { "ResetY": 7 } })");
    Frame();
    // Puts the bike into a trigger and rides for a moment, so that the trigger can act. The bike
    // moves a little meanwhile, for which the checks leave some room.
    const auto placeAfter = [&](Engine::Vector3 place) {
        Bikes[0]->RB().SetPosition(place);
        Ride(0.1f);
        return Bikes[0]->Position();
    };
    // z = 60 is the middle of the entry's box, and the bike comes out at the exit, at 200. At z =
    // 90 the dead zone lifts it to its ResetY of 7.
    EXPECT_NEAR(placeAfter({0, 1, 60}).Z, 200, 2);
    EXPECT_NEAR(placeAfter({0, 1, 90}).Y, 7, 0.5f);
}

}  // namespace
}  // namespace Orvane::Race
