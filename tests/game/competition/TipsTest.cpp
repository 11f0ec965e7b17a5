/*
 * Checks which tips fit the last race and in what order they come. The race is described by values
 * in TipContextSystem, which the conditions of a tip are measured against; a row of tips then
 * keeps those that suit the result and sorts them by priority.
 */
#include <gmock/gmock.h>

#include "game/race/tips/TipContextSystem.h"
#include "game/race/tips/TipsData.h"

namespace Orvane {
namespace {

using Operator = ComparisonOperator;

class TipsTest : public testing::Test {
protected:
    // The values are shared by the whole process, so what an earlier test has set must go first.
    TipsTest() { TipContextSystem::Reset(); }

    static std::vector<int> IDsOf(const std::vector<TipEntry>& tips) {
        std::vector<int> ids;
        for (const TipEntry& tip : tips)
            ids.push_back(tip.ID);
        return ids;
    }
};

TEST_F(TipsTest, ConditionsAreMeasuredByTheLastRace) {
    TipContextSystem::SetGapPercent(5);
    // The second number is 0, and the ratio must still count as greater than 2.
    TipContextSystem::SetAttackRatio(3, 0);
    // EQUAL allows for rounding: 5.000001 passes as 5, but 5.01 doesn't. With NONE the rule holds
    // whatever its value.
    struct {
        TipConditionRule Rule;
        bool Holds;
    } const cases[] = {{{TipMetric::GAP_PERCENT, Operator::EQUAL, 5.000001f}, true},
                       {{TipMetric::GAP_PERCENT, Operator::EQUAL, 5.01f}, false},
                       {{TipMetric::GAP_PERCENT, Operator::LESS, 5}, false},
                       {{TipMetric::GAP_PERCENT, Operator::LESS_OR_EQUAL, 5}, true},
                       {{TipMetric::ATTACK_RATIO, Operator::GREATER, 2}, true},
                       {{TipMetric::HAS_FASTEST_LAP, Operator::EQUAL, 0}, true},
                       {{TipMetric::GAP_PERCENT, Operator::NONE, 9}, true}};
    for (const auto& [rule, holds] : cases)
        EXPECT_EQ(rule.Holds(), holds) << rule.Value;
}

TEST_F(TipsTest, TheMostImportantOfThoseThatFitComesFirst) {
    // The gap is not above 50 after the reset, so tip 4 stays out despite its priority of 9.
    const TipConditionRule never{TipMetric::GAP_PERCENT, Operator::GREATER, 50};
    const TipsData row{.Tips = {{.ID = 1, .Result = TipResult::ANY, .Priority = 3},
                                {.ID = 2, .Result = TipResult::LOSE, .Priority = 5},
                                {.ID = 3, .Result = TipResult::WIN, .Priority = 3},
                                {.ID = 4, .Conditions = {never}, .Priority = 9}}};
    EXPECT_THAT(IDsOf(row.GetMatchingTips(TipResult::LOSE)), testing::ElementsAre(2, 1));
    // Both have priority 3, so they keep the order of the row.
    EXPECT_THAT(IDsOf(row.GetMatchingTips(TipResult::WIN)), testing::ElementsAre(1, 3));
}

}  // namespace
}  // namespace Orvane
