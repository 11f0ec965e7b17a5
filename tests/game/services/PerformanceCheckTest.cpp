/*
 * Checks the component that watches the length of frames and takes one quality level from a device
 * that stays slow. The tests mark the onboarding as completed, build the component from JSON and
 * feed it frames of a chosen length through RunAt(). The quality level and two preferences outlive
 * the component: FirstQuality for the next start, and the key that says the check is done.
 */
#include "engine/base/Preferences.h"
#include "engine/device/Device.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/onboarding/OnboardingKeys.h"
#include "game/saving/FileSavingService.h"
#include "game/services/quality/FirstQuality.h"
#include "game/services/quality/PerformanceAutoAdjuster.h"
#include "support/EngineTest.h"
#include "support/Writable.h"

namespace Orvane {
namespace {

using namespace Engine;

class PerformanceCheckTest : public EngineTest {
protected:
    PerformanceCheckTest() {
        Service::ServiceLocator::Current().RegisterOrReplace<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>());
    }
    ~PerformanceCheckTest() override {
        Device::Current() = {};
        TakeProblems();
    }
    static LocalSave::LocalData& Settings() {
        return Writable(
            *Service::ServiceLocator::Current().Get<LocalSave::ISaveLoadService>()->Load());
    }
    static void RunAt(double framesPerSecond, double seconds) {
        // Any time above zero gives at least one frame: RunAt(60, 0.01) is a single frame of about
        // 0.017 s.
        for (double passed = 0; passed < seconds; passed += 1 / framesPerSecond)
            FrameLoop::RunFrame(1 / framesPerSecond);
    }
};

TEST_F(PerformanceCheckTest, OnlyADeviceThatStaysSlowLosesALevelAndOnlyOnce) {
    Settings().AddOnboardingStep(std::string(OnboardingKeys::ONBOARDING_COMPLETED));
    const struct {
        const char* Name;
        double Standstill;  // seconds, once
        double FastAfter;   // seconds, for one frame
        int Level;
        int LevelAfter;
    } cases[] = {{"with a fast frame in between", 0, 2.9, 2, 2},
                 {"stands still once", 4, 2.9, 2, 2},
                 {"slow", 0, 60, 2, 1},
                 {"lowest", 0, 60, 0, 0}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        // The case before has left this key behind, and with it the check would not run again.
        Preferences::Shared().Delete(PerformanceAutoAdjuster::PerformanceCheckDoneKey);
        Device::Current().Quality.SetLevel(c.Level);
        Preferences::Shared().Set(FirstQuality, c.Level);
        const Ref<Object> check = &Build(R"({ "name": "Check", "PerformanceAutoAdjuster": {} })");
        RunAt(60, 1);
        // A single frame of 4 s in the second case and one of no length in the others. One long
        // frame must not pass for a slow device.
        FrameLoop::RunFrame(c.Standstill);
        // With 2.9 a frame at 60 per second follows each 2.5 s at 20, so slowness never lasts.
        // With 60 that frame is slow as well, which makes about 5 * 2.55 = 12.75 s without a fast
        // one.
        for (int i = 0; i < 5; ++i) {
            RunAt(20, std::min(c.FastAfter, 2.5));
            RunAt(c.FastAfter < 60 ? 60 : 20, 0.01);
        }
        EXPECT_EQ(Device::Current().Quality.Level(), c.LevelAfter);
        // The fallback equals the expected level, so a preference that was removed passes too; an
        // old 2 left in the slow case does not.
        EXPECT_EQ(Preferences::Shared().Integer(FirstQuality, c.LevelAfter), c.LevelAfter)
            << "the next start would undo it";
        // The check counts as done whatever it found, and the component then removes itself.
        EXPECT_TRUE(Preferences::Shared().Has(PerformanceAutoAdjuster::PerformanceCheckDoneKey));
        EXPECT_FALSE(check->Get<PerformanceAutoAdjuster>());
    }
    EXPECT_EQ(Settings().Quality, LocalSave::Utils::GraphicQuality::Medium);

    Device::Current().Quality.SetLevel(2);
    Build(R"({ "name": "Check", "PerformanceAutoAdjuster": {} })");
    // The key of the last case is still set, so even 12 slow seconds change nothing.
    RunAt(10, 12);
    EXPECT_EQ(Device::Current().Quality.Level(), 2);
}

TEST_F(PerformanceCheckTest, ARestartMeanwhileLeavesItToTheNextStart) {
    Settings().AddOnboardingStep(std::string(OnboardingKeys::ONBOARDING_COMPLETED));
    Build(R"({ "name": "Check", "PerformanceAutoAdjuster": {} })");
    RunAt(10, 2);
    // The restart comes after 2 slow seconds, before there is a verdict. The old component must
    // not reach one afterwards, or the next start would skip its check.
    Service::ServiceLocator::Renew();
    RunAt(10, 12);
    EXPECT_FALSE(Preferences::Shared().Has(PerformanceAutoAdjuster::PerformanceCheckDoneKey));
}

}  // namespace
}  // namespace Orvane
