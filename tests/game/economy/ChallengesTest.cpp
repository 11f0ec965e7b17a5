/*
 * Checks how daily challenges are drawn, how reported actions count towards them, and what
 * claiming them pays. Most tests register an OwnDailyTable as the remote data service, so that the
 * daily database is filled from rows written in the test. Progress then goes into the player's
 * records, either through ChallengesService or straight through Edit, and is read back from there.
 * The draw depends on the day, on the table and on the progress already recorded, which is why the
 * tests move the clock, swap tables and clear records separately.
 */
#include "game/economy/ChallengesService.h"
#include "game/records/ChallengesGameStateData.h"
#include "game/records/CurrencyData.h"
#include "game/tables/Keys.h"

#include "game/economy/EconomyTest.h"
#include "game/economy/challenges/ClaimChallenge.h"
#include "game/records/Edit.h"
#include "game/records/economy/ChallengeDatabases.h"
#include "game/records/economy/ReportAction.h"

namespace Orvane::Challenges {
namespace {

using enum ChallengeAction;
using Objective = ChallengeObjective;

/// Puts a table of the test in the place of the game's own.
class OwnDailyTable : public OfflineRemoteDataService {
public:
    explicit OwnDailyTable(std::string text) : _text(std::move(text)) {}

protected:
    void ReadText(std::string_view id,
                  const std::function<void(std::string_view)>& read) const override {
        // Only the daily table is swapped. Any other id goes on to the offline service, so the
        // remaining tables keep their usual contents.
        if (id != Keys::CHALLENGES_DAILY) return OfflineRemoteDataService::ReadText(id, read);
        read(_text);
    }

private:
    std::string _text;
};

class ChallengesTest : public EconomyTest {
protected:
    // Keeps the order in which the database gives the ids, so comparing two results compares the
    // order as well.
    static std::vector<std::uint16_t> Today() {
        return ChallengeDailyDatabase::GetInstance()->IDs();
    }
};

TEST_F(ChallengesTest, EachDayBringsFiveOthersForEverybody) {
    const std::vector<std::uint16_t> today = Today();
    EXPECT_EQ(today.size(), 5u);
    // The coins may not fall along the list: exchange hands the previous amount to the comparison
    // and keeps this one for the next round. The first challenge is compared with 0.
    std::uint64_t coins = 0;
    for (const auto& challenge : ChallengeDailyDatabase::GetInstance()->Items())
        EXPECT_GE(challenge->ChallengeCoinsAmount,
                  std::exchange(coins, challenge->ChallengeCoinsAmount));

    // Disposing the database within a day must bring back the same five in the same order; it
    // takes a clock moved on by 24 hours to change them.
    ChallengeDailyDatabase::GetInstance()->Dispose();
    EXPECT_EQ(Today(), today);
    Engine::Time::Skip(24 * 3600);
    EXPECT_NE(Today(), today);
}

TEST_F(ChallengesTest, WhatHeHasBegunOutlastsAnotherTable) {
    // Publishes a table with the ids 1 to size and nothing else in its rows. Doubled braces are
    // fmt's way to write a single one, and the comma stands before each row but the first, so size
    // 2 gives {"Items": [{"ID": 1},{"ID": 2}]}. The Reset comes after the registration, so that
    // the next draw reads the new table.
    const auto publish = [](int size) {
        std::string rows;
        for (int id = 1; id <= size; ++id)
            rows += fmt::format(R"({}{{"ID": {}}})", id > 1 ? "," : "", id);
        Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
            Engine::MakeShare<OwnDailyTable>(fmt::format(R"({{"Items": [{}]}})", rows)));
        ChallengeDailyDatabase::Reset();
    };
    // Sorted, because here it matters which challenges are drawn and not in what order.
    const auto draw = [] {
        std::vector<std::uint16_t> ids = Today();
        std::ranges::sort(ids);
        return ids;
    };
    publish(20);
    const std::vector<std::uint16_t> begun = draw();
    publish(21);
    const std::vector<std::uint16_t> others = draw();
    // If both tables led to the same draw, the checks below would prove nothing, so the test stops
    // here in that case.
    ASSERT_NE(others, begun);

    // The table of 21 is published by now, but the ids begun come from 1 to 20 and so exist in
    // both. A progress of 1 is enough to mark them as begun.
    for (const std::uint16_t id : begun)
        Edit<ChallengesGameStateData>()->ProgressChallenge(id, ChallengeType::Daily,
                                                           ChallengeProgressionType::SET, 1);
    // One of them is claimed too, since a claimed challenge has to keep its place just like one
    // under way.
    Edit<ChallengesGameStateData>()->SetChallengeClaimed(begun[0], ChallengeType::Daily);
    ChallengeDailyDatabase::Reset();
    EXPECT_EQ(draw(), begun);
    // With the records cleared nothing holds the old challenges any more, and the draw returns to
    // what the table of 21 gives by itself. This has to work without another Reset of the
    // database.
    Edit<ChallengesGameStateData>()->UpdateChallengesDataAfterReset(ChallengeType::Daily);
    EXPECT_EQ(draw(), others);
}

TEST_F(ChallengesTest, OnlyWhatAChallengeAsksForCounts) {
    Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
        Engine::MakeShare<OwnDailyTable>(R"({"Items": [
            {"ID": 1, "Type": "Daily", "Action": "Collect", "Amount": 100, "Target": {"Objective": "Currencies",
                "Conditions": [{"Type": "CurrencyTypeCondition", "CurrencyType": "SOFT"}]}},
            {"ID": 2, "Type": "Daily", "Action": "Win", "Amount": 3, "Consecutive": true, "Target": {"Objective": "Race"}},
            {"ID": 3, "Type": "Daily", "Action": "Login", "Amount": 2, "Target": {"Objective": null}},
            {"ID": 4, "Type": "Daily", "Target": {"Conditions": [{"Type": "Moon"}]}},
            {"ID": 5, "Type": "Daily", "Action": "Win", "Amount": 9, "Target": {"Objective": "Race"}}]})"));
    ChallengesService service;
    // Login is reported with SET and other actions with INCREMENT: two logins of 1 leave a
    // progress of 1, while wins of 2 and 3 add up to 5.
    const auto report = [&](ChallengeAction action, NullableEnum<Objective> objective,
                            std::uint64_t amount, ChallengeConditions conditions = {}) {
        service.RegisterAction(
            action, {.Objective = objective, .Conditions = std::move(conditions)}, amount,
            action == Login ? ChallengeProgressionType::SET : ChallengeProgressionType::INCREMENT);
    };
    const auto progress = [&](std::uint16_t id) {
        return State().ChallengesGameStateData->GetChallengeProgress(id, ChallengeType::Daily);
    };

    // The first report names the wrong currency and the second names none. Neither may count, as
    // the condition of challenge 1 has to be met by something in the report.
    report(Collect, Objective::Currencies, 60,
           {std::make_shared<CurrencyTypeCondition>(CurrencyType::HARD)});
    report(Collect, Objective::Currencies, 60);
    EXPECT_EQ(progress(1), 0u);
    // The progress goes to 60 and then to 120, which is past the goal of 100 and is not cut down
    // to it. A third report would make 180 but no longer counts.
    for (int i = 0; i < 3; ++i)  // the third comes after the goal is reached
        report(Collect, Objective::Currencies, 60,
               {std::make_shared<CurrencyTypeCondition>(CurrencyType::SOFT)});
    EXPECT_EQ(progress(1), 120u);
    EXPECT_TRUE(State().ChallengesGameStateData->HasAnyClaimableChallenge());

    // Challenges 2 and 5 both count won races. The failure throws the consecutive one back from 2
    // to 0 and leaves the other at 2.
    report(Win, Objective::Race, 2);
    service.RegisterFailure(Win, {.Objective = Objective::Race}, 0);
    EXPECT_EQ(progress(2), 0u);
    EXPECT_EQ(progress(5), 2u);  // these needn't come in a row
    // These 3 wins reach the goal of challenge 2 in one go, after which a failure can't reset it.
    report(Win, Objective::Race, 3);
    service.RegisterFailure(Win, {.Objective = Objective::Race}, 0);
    EXPECT_EQ(progress(2), 3u);  // it is won already

    report(Login, {}, 1);
    report(Login, {}, 1);
    EXPECT_EQ(progress(3), 1u);
    // Row 4 asks for a condition type that doesn't exist, so four of the five rows remain.
    EXPECT_EQ(Today().size(), 4u);
    EXPECT_EQ(TakeProblems().size(), 1u);  // the broken one costs only itself
}

TEST_F(ChallengesTest, ACompleteOnePaysOnceAndCountsForTheNext) {
    Service::ServiceLocator::Current().RegisterOrReplace<IRemoteDataService>(
        Engine::MakeShare<OwnDailyTable>(R"({"Items": [
            {"ID": 1, "Action": "Open", "Amount": 2, "ChallengeCoinsAmount": 10, "Target": {"Objective": "Booster"}},
            {"ID": 2, "Action": "Complete", "Amount": 1, "ChallengeCoinsAmount": 30, "Target": {"Objective": "Challenge",
                "Conditions": [{"Type": "ChallengeTypeCondition", "ChallengeType": "Daily"}]}}]})"));
    // Registered in the locator and not just kept in a variable, because ReportAction and
    // ClaimChallenge aren't handed a service.
    Service::ServiceLocator::Current().RegisterOrReplace<IChallengesService>(
        Engine::MakeShare<ChallengesService>());
    const auto first = ChallengeDailyDatabase::GetInstance()->GetDataByID(1);
    const auto second = ChallengeDailyDatabase::GetInstance()->GetDataByID(2);
    ReportAction(Open, Objective::Booster);
    EXPECT_FALSE(ClaimChallenge(first));
    ReportAction(Open, Objective::Booster);
    // Challenge 1 has reached its goal of 2 here, but counts as completed for challenge 2 only
    // when it is claimed.
    EXPECT_FALSE(ClaimChallenge(second));
    EXPECT_TRUE(ClaimChallenge(first));
    EXPECT_FALSE(ClaimChallenge(first));
    EXPECT_TRUE(ClaimChallenge(second));
    // 10 for the first and 30 for the second; the refused claims have added nothing.
    EXPECT_EQ(State().CurrencyData->Season, 40u);

    Engine::Time::Skip(24 * 3600);  // what is not claimed lapses with its day
    // Sets the progress to the goal of 2, so that the refusal below can't be put down to too
    // little progress.
    Edit<ChallengesGameStateData>()->ProgressChallenge(1, ChallengeType::Daily,
                                                       ChallengeProgressionType::SET, 2);
    EXPECT_FALSE(ClaimChallenge(first));
    EXPECT_EQ(State().CurrencyData->Season, 40u);
}

}  // namespace
}  // namespace Orvane::Challenges
