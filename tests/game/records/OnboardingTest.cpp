/*
 * Runs onboarding steps from data assets written by the fixture itself, against a file save and
 * analytics that only collect names. The fixture writes the assets, opens the index, hands over
 * the analytics backend and then initializes the steps through Begin, which tests call again to
 * imitate further starts. The assets and both collectors outlive such a start, while the services
 * are registered afresh.
 */
#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/cloud/Backend.h"
#include "game/cards/PlayerTest.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingKeys.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/FileSavingService.h"
#include "game/services/analytics/OfflineAnalyticsService.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Service::ServiceLocator;

// Overriding one LogEvent would hide the base class's other overloads; the using declaration keeps
// them callable.
class CountingAnalytics : public OfflineAnalyticsService {
public:
    using OfflineAnalyticsService::LogEvent;
    void LogEvent(const std::string& eventName) override { Events.push_back(eventName); }
    std::vector<std::string> Events;
};

struct CountingBackend : Cloud::IAnalytics {
    void SetConsent(bool, bool) override {}
    void Record(std::string name, Parameters) override { Names.push_back(name); }
    std::vector<std::string> Names;
};

class OnboardingTest : public EngineTest {
protected:
    // The order counts: the files must exist before the index is scanned, and the index must be
    // open before Begin fetches the database and the two steps are looked up.
    OnboardingTest() {
        // Data assets live as long as the process: these have a name of their own.
        const auto folder = Application::Options().ContentFolder / "data/trial";
        Files::CreateFolder(folder);
        Files::Write(folder / "WELCOME.json",
                     R"({ "Type": "OnboardingStepAsset", "Delay": 2, "AutocompleteDelay": 3 })");
        Files::Write(folder / "FIRST_RACE_GRID.json",
                     R"({ "Type": "OnboardingStepAsset", "RequiredSteps": ["trial/WELCOME"] })");
        Files::Write(folder / "Steps.json", R"({ "Type": "OnboardingDatabase",
            "Items": ["trial/WELCOME", "trial/FIRST_RACE_GRID"] })");
        std::vector<std::string> problems;
        Assets::Open(AssetIndex::Scan(Application::Options().ContentFolder, problems));

        Cloud::Backend::Current().Analytics = Backend;
        Begin();
        First = dynamic_cast<OnboardingStepAsset*>(Assets::Get<DataAsset>("trial/WELCOME").Get());
        Second = dynamic_cast<OnboardingStepAsset*>(
            Assets::Get<DataAsset>("trial/FIRST_RACE_GRID").Get());
    }
    ~OnboardingTest() override { ServiceLocator::Renew(); }

    /// As at every start of the game.
    void Begin() {
        ServiceLocator::Renew();
        ServiceLocator::Current().RegisterOrReplace<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>());
        ServiceLocator::Current().RegisterOrReplace<IAnalyticsService>(Analytics);
        OnboardingUtils::Initialize(
            dynamic_cast<OnboardingDatabase&>(*Assets::Get<DataAsset>("trial/Steps")));
        TakeProblems();  // there are no settings yet
    }
    // Loads through whichever service is registered now, so call it again after Begin and don't
    // keep the reference.
    static LocalSave::LocalData& Settings() {
        return Writable(*ServiceLocator::Current().Get<LocalSave::ISaveLoadService>()->Load());
    }

    Share<CountingAnalytics> Analytics = MakeShare<CountingAnalytics>();
    Share<CountingBackend> Backend = MakeShare<CountingBackend>();
    Ref<OnboardingStepAsset> First;
    Ref<OnboardingStepAsset> Second;
};

// The delay of 2 seconds is not over at 1.9 but is at 2.1, and the second request adds no second
// start. The step completes itself 3 seconds after its start, so at about 5; the frames have run
// to 5.2 by then.
TEST_F(OnboardingTest, AStepWaitsStartsAndCompletesByItself) {
    int started = 0;
    const Subscription heard = First->OnStart.Add([&] { ++started; });
    First->RequestStart();
    First->RequestStart();
    FrameLoop::RunFor(1.9);
    EXPECT_EQ(started, 0);
    FrameLoop::RunFor(0.2);
    EXPECT_EQ(started, 1);
    // A step whose required steps are open ignores Complete; the same call succeeds once the first
    // is done.
    Second->Complete();  // needs the first
    EXPECT_FALSE(OnboardingUtils::IsStepCompleted(*Second));
    FrameLoop::RunFor(3.1);
    EXPECT_TRUE(OnboardingUtils::IsStepCompleted(*First));
    Second->Complete();
    EXPECT_TRUE(OnboardingUtils::IsStepCompleted(*Second));
    // The asset outlives the test but the handler refers to a local variable, so it has to go
    // before the test ends. Removal works on a copy because the subscription is const.
    Subscription(heard).Remove();
}

class DuelStepTest : public PlayerTest {};

TEST_F(DuelStepTest, AStepWaitsForItsDuels) {
    OnboardingStepAsset step;
    step.SprintsDuelPlayed = 2;
    // The condition is checked before each duel is registered, so with 0, 1, 2 and 3 played: two
    // are enough, and more do no harm.
    for (const bool isEnough : {false, false, true, true}) {
        EXPECT_EQ(step.AllConditionsMet(), isEnough);
        Edit<StatsData>()->RegisterSprintsDuel(true);
    }
}

// With the fixture's own call, Begin has run three times here. Handlers piling up would report the
// step three times, and the second Complete must add nothing. The asset's name WELCOME goes to the
// backend as it is, but to the game's analytics as OnboardingWelcome.
TEST_F(OnboardingTest, EachStepIsReportedOnceHoweverOftenTheGameRestarts) {
    Begin();
    Begin();
    First->Complete();
    First->Complete();
    EXPECT_EQ(Analytics->Events, std::vector<std::string>{"OnboardingWelcome"});
    EXPECT_EQ(Backend->Names, std::vector<std::string>{"WELCOME"});
    EXPECT_EQ(First->LocalizationKey(), "Onboarding.Welcome");
}

TEST_F(OnboardingTest, ARestartEndsADelayAndLeavesTheLastAnswer) {
    int started = 0;
    const Subscription heard = First->OnStart.Add([&] { ++started; });
    First->RequestStart();
    // Half of the step's delay of 2 seconds, so that the restart falls into the wait. The 5
    // seconds afterwards would be ample for a start that survived it.
    FrameLoop::RunFor(1);
    Scenes::SetStartOrder({"Missing"});
    // The start order names a scene that doesn't exist, so a failure of the restart is expected
    // and not looked at.
    Service::Reboot(Service::PendingSaves::Drop).IgnoreFailure();
    // Asked after the restart, without a new Begin: both answers must still be those of a running
    // tutorial.
    EXPECT_TRUE(OnboardingUtils::UsingOffline() && OnboardingUtils::IsInTutorial());
    FrameLoop::RunFor(5);
    EXPECT_EQ(started, 0);
    Subscription(heard).Remove();
    TakeProblems();  // there is no scene to begin with
}

TEST_F(OnboardingTest, ATutorialWithoutItsFirstRaceBeginsAnew) {
    // WELCOME alone is no progress worth keeping, so the check empties the list. With
    // FIRST_RACE_PLAYED beside it, both entries stay.
    Settings().CompletedOnboardingSteps = {"WELCOME"};
    OnboardingUtils::CheckOnboardingState();
    EXPECT_TRUE(Settings().CompletedOnboardingSteps.empty());
    Settings().CompletedOnboardingSteps = {"WELCOME", "FIRST_RACE_PLAYED"};
    OnboardingUtils::CheckOnboardingState();
    EXPECT_EQ(Settings().CompletedOnboardingSteps.size(), 2u);
    EXPECT_TRUE(OnboardingUtils::UsingOffline());
    Settings().AddOnboardingStep(std::string(OnboardingKeys::ONBOARDING_COMPLETED));
    EXPECT_FALSE(OnboardingUtils::UsingOffline());
}

}  // namespace
}  // namespace Orvane
