/*
 * Tests how the computer leads a team, from single decisions on pace and tyres up to the updates
 * of a whole AIEntity. The fixture fills one AIStrategyConfig, and AIDriveMode, AITireSelection
 * and AIEntity are all built from it. The pace and tyre tests ask for a decision directly, while
 * the team test lets time pass and reads the result off the bikes, so it also depends on the order
 * of bikes in DuelTest.
 */
#include <gmock/gmock.h>

#include "DuelTest.h"
#include "game/bike/model/RacePaceVehicle.h"
#include "game/bike/model/RaceTires.h"
#include "game/race/strategy/AIEntity.h"
#include "game/race/strategy/AITireSelection.h"

namespace Orvane::Race {
namespace {

using enum PaceMode;

class StrategyTest : public DuelTest {
protected:
    StrategyTest() {
        // A line is given by its two ends, here 0.3 at 0 and 0.1 at 1. The situations in the first
        // test are laid around the values at 0, so a change here moves their borders too.
        Strategy.TireDegradationCriticalThreshold = Engine::Curve::Straight(0, 0.3f, 1, 0.1f);
        Strategy.StaminaWastingThreshold = Engine::Curve::Straight(0, 0.4f, 1, 0.2f);
        Strategy.StaminaAttackThreshold = Engine::Curve::Straight(0, 0.9f, 1, 0.8f);
        // Both ends are 2, so the value is the same all along the curve; the steps of 1.5 in the
        // team test count on it.
        Strategy.DriveModeUpdateFrequency = Engine::Curve::Straight(0, 2, 1, 2);
        for (const auto& [type, durability] : {std::pair(TireType::SOFT, 50000.0f),
                                               {TireType::MEDIUM, 75000.0f},
                                               {TireType::HARD, 100000.0f},
                                               {TireType::SOFT_RAIN, 50000.0f},
                                               {TireType::MEDIUM_RAIN, 75000.0f}})
            Strategy.Tires.push_back({.Type = type, .DurabilityMax = durability});
    }

    AIStrategyConfig Strategy;
};

TEST_F(StrategyTest, APaceForEachSituation) {
    // At difficulty 0 a durability of 0.2 is below the limit of 0.3, so the tyres count as worn.
    // Stamina 0.9 just reaches the attack threshold, 0.5 lies between the thresholds of 0.4 and
    // 0.9, and 0.3 is below both.
    const AIDriveMode team(Strategy, 0, {}, true);
    const struct {
        const char* Name;
        AIDriveMode::Situation Situation;
        PaceMode Pace;
    } cases[] = {
        {"worn tyres", {.Accel = 1, .Stamina = 1, .TireDurability = 0.2f, .AheadCar = true}, Fast},
        {"strong behind somebody",
         {.Stamina = 0.9f, .TireDurability = 1, .AheadCar = true},
         Attack},
        {"strong and alone", {.Accel = 1, .Stamina = 0.9f, .TireDurability = 1}, Push},
        {"braking", {.Brake = 1, .Stamina = 0.9f, .TireDurability = 1}, Eco},
        {"rolling", {.Stamina = 0.9f, .TireDurability = 1}, Fast},
        {"at his reserve", {.Accel = 1, .Stamina = 0.5f, .TireDurability = 1}, Fast},
        {"tired", {.Accel = 1, .Stamina = 0.3f, .TireDurability = 1}, Fast},
        {"tired in the last lap",
         {.Accel = 1, .Stamina = 0.3f, .TireDurability = 1, .IsLastLap = true},
         Push},
        {"too tired to attack there",
         {.Accel = 1, .Stamina = 0.9f, .TireDurability = 1, .AheadCar = true, .IsLastLap = true},
         Push}};
    for (const auto& c : cases)
        EXPECT_EQ(team.DecidePaceMode(c.Situation), c.Pace) << c.Name;

    // The same risk allows a bolder pace at a higher difficulty: 0.71 gives Eco at 0 but Fast at
    // 1, and 0.49 already gives Attack at 1, while at 0 even 0.31 gives no more than Fast.
    const struct {
        float Difficulty, Risk;
        PaceMode Pace;
    } risks[] = {{0, 0.71f, Eco}, {0, 0.31f, Fast}, {0, 0.2f, Push}, {0, 0.09f, Attack},
                 {1, 0.91f, Eco}, {1, 0.71f, Fast}, {1, 0.6f, Push}, {1, 0.49f, Attack}};
    for (const auto& c : risks)
        EXPECT_EQ(AIDriveMode(Strategy, c.Difficulty, {}, true).DecidePaceModeRisk(c.Risk), c.Pace)
            << c.Difficulty << " " << c.Risk;
}

TEST_F(StrategyTest, ThePlayersTeamIsLeadOnlyWhereHeAsksForIt) {
    const AIEntity::Setup setup{.Config = Strategy, .Party = *Party, .Difficulty = 0.5f};
    // Set before the entities are built, since the tyres are checked right after that, with no
    // update between.
    Party->WeatherType = WeatherType::LIGHT_RAIN;
    AIEntity player(setup, Player());
    AIEntity rival(setup, Rival());
    EXPECT_EQ(Bikes[0]->RaceTires().FrontTire.Type(), TireType::SOFT);
    // Accepts SOFT_RAIN and whatever follows it in the enumeration, so the check depends on the
    // order of the tyre types.
    EXPECT_GE(Bikes[2]->RaceTires().FrontTire.Type(), TireType::SOFT_RAIN);
    EXPECT_EQ(Bikes[2]->RaceTires().RearTire.Type(), Bikes[3]->RaceTires().RearTire.Type());

    // Hands over bike 1 alone; bike 0 stays with the player and must keep its mode through both
    // updates.
    player.EnableIndividualAI(Teams::TeamSlot::PILOT_B, true);
    const auto pace = [&](std::size_t bike) -> RacePaceStrategy& {
        return Bikes[bike]->RacePaceVehicle().Strategy;
    };
    for (const std::size_t bike : {0, 1, 2})
        pace(bike).SetMode(RaceStart);
    pace(3).SetMode(Attack);
    // The first 1.5 is short of the interval of 2, so nothing is decided yet; the second call
    // makes it 3, and the modes change.
    for (AIEntity* team : {&player, &rival})
        team->UpdateEntity(1.5f);
    EXPECT_EQ(pace(2).CurrentMode(), RaceStart);  // not yet
    for (AIEntity* team : {&player, &rival})
        team->UpdateEntity(1.5f);
    EXPECT_EQ(pace(0).CurrentMode(), RaceStart);
    EXPECT_NE(pace(1).CurrentMode(), RaceStart);
    EXPECT_NE(pace(2).CurrentMode(), RaceStart);
    EXPECT_EQ(pace(3).CurrentMode(), Attack);
}

TEST_F(StrategyTest, BetterTeamsKnowTheirTyresBetter) {
    for (const float difficulty : {0.1f, 1.0f}) {
        const AITireSelection team(Strategy, *Party, difficulty);
        EXPECT_EQ(team.ScoreTireType(TireType::MEDIUM, 75000), 1);
        // MEDIUM is made for exactly 75000, while SOFT with 50000 and HARD with 100000 are both
        // 25000 off. A weak team may score them almost as high, up to 0.99, but the best one has
        // to stay below 0.51.
        for (const TireType wrong : {TireType::SOFT, TireType::HARD})
            EXPECT_LT(team.ScoreTireType(wrong, 75000), difficulty == 1 ? 0.51f : 0.99f);
    }
}

}  // namespace
}  // namespace Orvane::Race
