/*
 * Takes one part with 50 health through capped damage, death and repair, and records each health
 * change and death it reports.
 */
#include "game/driving/damage/DamageableObject.h"

#include "support/EngineTest.h"

namespace Zelvic {
namespace {

class DamageableObjectTest : public Engine::EngineTest {};

TEST_F(DamageableObjectTest, ItTakesHarmUntilItIsDeadAndCanBeRepaired) {
    DamageableObject& part = *Build(R"({ "DamageableObject": { "Health": 50, "MaxDamage": 20 } })")
                                  .Get<DamageableObject>();
    std::vector<float> changes;
    int deaths = 0;
    part.OnChangeHealthAction.Add([&](float change) { changes.push_back(change); });
    part.OnDeathAction.Add([&] { ++deaths; });

    part.RestoreObject();
    part.SetDamage(-5);
    // The blow of 100 is capped at MaxDamage, so 50 - 20 = 30 is left, which is 0.6 of the whole.
    part.SetDamage(100);
    EXPECT_FLOAT_EQ(part.HealthPercent(), 0.6f);
    part.Kill();
    // A dead part reports no further change and no second death.
    part.Kill();
    part.SetDamage(5);
    EXPECT_TRUE(part.IsDead());
    part.RestoreObject();
    EXPECT_EQ(part.HealthPercent(), 1);
    EXPECT_EQ(changes, (std::vector<float>{-0.0f, -20, -30, 50}));
    EXPECT_EQ(deaths, 1);
}

}  // namespace
}  // namespace Zelvic
