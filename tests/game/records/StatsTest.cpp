/*
 * Checks how a rider's base values and modifiers become whole numbers. A stats manager holds base
 * values and its own modifiers, while a service found through the locator passes global modifiers
 * on to the managers it knows. The tests add and remove modifiers and read the values in between.
 */
#include "game/core/service/ServiceLocator.h"
#include "game/records/stats/AdditiveModifier.h"
#include "game/records/stats/GlobalStatsService.h"
#include "game/records/stats/MultiplicativeModifier.h"
#include "game/records/stats/StatsManager.h"
#include "support/EngineTest.h"

namespace Orvane::StatsSystem {
namespace {

using namespace Engine;
using enum StatsType;

class StatsTest : public EngineTest {
protected:
    // Starts the locator afresh, so that the service of one test is not found by the next.
    ~StatsTest() override { Service::ServiceLocator::Renew(); }
};

TEST_F(StatsTest, ModifiersCountByPriorityAndThenInTheirOrder) {
    const auto half = MakeShare<MultiplicativeModifier>(1.5f);
    const auto more = MakeShare<AdditiveModifier>(2);
    StatsManager rider({{SPEED, 3u}});
    rider.RegisterModifier(SPEED, half);
    EXPECT_EQ(rider.GetStatValue(SPEED), 4);  // 4.5 goes to the even neighbour
    rider.RegisterModifier(SPEED, more);
    // The factor was registered first: 3 * 1.5 + 2 = 6.5, which goes to 6. Adding first would give
    // 7.5 and so 8.
    EXPECT_EQ(rider.GetStatValue(SPEED), 6);
    rider.RegisterModifier(SPEED, MakeShare<AdditiveModifier>(1, -1));
    // Priority -1 counts before the default one: (3 + 1) * 1.5 + 2 = 8.
    EXPECT_EQ(rider.GetStatValue(SPEED), 8);
    rider.UnregisterModifier(SPEED, more);
    EXPECT_EQ(rider.GetStatValue(SPEED), 6);

    rider.RegisterModifier(STAMINA, more);
    EXPECT_EQ(rider.GetStatValue(STAMINA), 2);
    EXPECT_THROW(rider.UnregisterModifier(BRAKING, more), Error);
    EXPECT_EQ(rider.GetStatValue(BRAKING), 0);
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(StatsTest, AGlobalModifierReachesAllRidersWhileItIsThere) {
    const auto service = MakeShare<GlobalStatsService>();
    Service::ServiceLocator::Current().RegisterOrReplace<IStatsService>(service);
    StatsManager early({{SPEED, 10u}});
    const auto twice = MakeShare<MultiplicativeModifier>(2.0f);
    service->RegisterGlobalModifier(SPEED, twice);
    const StatsManager late({{SPEED, 7u}});
    {
        // This manager is gone before the modifier is removed, so the service must not hold on to
        // it.
        const StatsManager gone({{SPEED, 7u}});
    }
    service->RegisterStatsManager(early);  // again changes nothing
    EXPECT_EQ(early.GetStatValue(SPEED), 20);
    EXPECT_EQ(late.GetStatValue(SPEED), 14);
    service->UnregisterGlobalModifier(SPEED, twice);
    // The second removal finds nothing and must leave the values as they are.
    service->UnregisterGlobalModifier(SPEED, twice);
    EXPECT_EQ(early.GetStatValue(SPEED), 10);
    EXPECT_EQ(late.GetStatValue(SPEED), 7);
}

}  // namespace
}  // namespace Orvane::StatsSystem
