/*
 * Checks how the stats of a team reach its bikes: other teams are held near the player's, the
 * screens agree with what rides, and drinks add to the race. Stamina() and Torque() read what has
 * arrived at a bike, which is why the tests that use them call Transfer() first. Worth() turns
 * points into the same measure by way of the configuration, so the expectations follow it when it
 * changes.
 */
#include "DuelTest.h"
#include "game/bike/model/PilotRaceProperties.h"
#include "game/bike/model/StatsConfig.h"
#include "game/bike/vehicle/RaceSession.h"
#include "game/race/stats/StatsLimits.h"
#include "game/race/stats/TransferStatsService.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane::Race {
namespace {

using StatsSystem::StatsType;

class StatsTransferTest : public DuelTest {
protected:
    float Stamina(std::size_t bike) {
        return Bikes[bike]->PilotRaceProperties().StaminaMultiplier();
    }
    float Torque(std::size_t bike) {
        return Bikes[bike]->Engine.MotorTorqueFromRpmCurve.Keys()[0].Value;
    }
    /// So many points more, in the race.
    static float Worth(const StatsConfig& config, StatsType type, std::uint32_t points) {
        // The type must be among the modifiers of the given configuration, because the iterator is
        // dereferenced without a test for the end.
        const StatModifier& modifier =
            *std::ranges::find(config.StatModifiers, type, &StatModifier::Type);
        // The value for 0 points is taken off, so that a base value does not count as a gain.
        return config.GenerateRaceStat(points, modifier) - config.GenerateRaceStat(0, modifier);
    }
    static std::shared_ptr<DrinkData> Drink(StatsType type, std::uint32_t bonus) {
        const auto drink = std::make_shared<DrinkData>();
        drink->Stats.Set(type, bonus);
        return drink;
    }
};

TEST_F(StatsTransferTest, OtherTeamsAreHeldNearThePlayers) {
    const TransferStatsService stats(Party);
    for (const auto& participant : Party->Participants())
        stats.Transfer(*participant);
    // Skilled / 5 is 15 points. The rival has 75, so he stays within this margin of the player
    // only if he is held.
    const float few = Worth(StatsConfigs::Get().Pilots, StatsType::STAMINA, Skilled / 5);
    EXPECT_GT(Stamina(2), Stamina(0) - few);
    EXPECT_LT(std::max(Stamina(2), Stamina(3)), std::max(Stamina(0), Stamina(1)) + few);
}

TEST_F(StatsTransferTest, TheTutorialsOpponentsAreHeldAsInTheFirstSeries) {
    // The party of the tutorial gets a SerieData with nothing filled in, and its level must still
    // name the same series as the duel's, which has ID 1.
    const Parties::SerieParty tutorial(std::make_shared<SerieData>(), Party->GetTrack());
    EXPECT_EQ(CompetitionLevel::Of(tutorial).Serie, CompetitionLevel::Of(*Party).Serie);
}

TEST_F(StatsTransferTest, ScreensShowTheStrengthThatRides) {
    const Pilot& rider = *Rival().Team.PilotA;
    const std::uint32_t stamina = rider.GetRiderStats().ValueOr(StatsType::STAMINA, 0);
    const std::uint32_t score = Rival().Team.GetScore();
    EXPECT_GT(stamina, 5);
    // In whole numbers 75 / 2 is 37, so the stamina has to lie between 6 and 36: well below what
    // he was given, but not gone.
    EXPECT_LT(stamina, Skilled / 2);
    EXPECT_EQ(rider.StatsManager.GetStatValue(StatsType::STAMINA), static_cast<int>(stamina));
    EXPECT_GT(score, Player().Team.GetScore());
    EXPECT_LT(score, 2 * Player().Team.GetScore());
    // Holding them again changes nothing.
    StatsLimits(Player().Team, CompetitionLevel::Of(*Party)).Hold(Rival().Team);
    EXPECT_EQ(Rival().Team.GetScore(), score);
}

TEST_F(StatsTransferTest, DrinksCountInTheRaceForWhichTheyAreTaken) {
    const TransferStatsService stats(Party);
    stats.Transfer(Player());
    const float stamina = Stamina(0);
    const float torque = Torque(1);
    // This is a reference and shows the present total, while the copy below keeps the one after
    // the first transfer. The last check compares them, as a second transfer must not add the
    // starts up again.
    const std::uint32_t& allStarts = Bikes[0]->RacingVehicle().Session().TotalRaceStartStat;
    const std::uint32_t starts = allStarts;
    EXPECT_GT(starts, 0);

    Player().Team.PilotA->SetDrink(Drink(StatsType::STAMINA, 15));
    Player().Team.PilotB->SetDrink(Drink(StatsType::SPEED, 15));
    stats.Transfer(Player());
    // The second transfer must give the first result plus 15 points and no more; if it built on
    // what the bike already had, the stamina would count twice.
    EXPECT_NEAR(Stamina(0), stamina + Worth(StatsConfigs::Get().Pilots, StatsType::STAMINA, 15),
                0.001f);
    EXPECT_NEAR(Torque(1), torque + Worth(StatsConfigs::Get().Vehicles, StatsType::SPEED, 15),
                0.001f);
    EXPECT_EQ(allStarts, starts);
}

}  // namespace
}  // namespace Orvane::Race
