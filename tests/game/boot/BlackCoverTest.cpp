/*
 * Checks a black cover that fades a canvas group: it starts from the present opacity, leaves in
 * the way it came, and clears itself after a time limit. Change doesn't wait for the fade; the
 * frames run afterwards carry it out.
 */
#include "game/boot/loading_screen/BlackCover.h"

#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class BlackCoverTest : public EngineTest {
protected:
    BlackCoverTest() {
        // Starts at 0.2, so that a fade which jumps to 0 first would be noticed.
        Object& object = Build(R"({ "name": "Cover", "CanvasGroup": { "Opacity": 0.2 } })");
        Plain = object.Get<CanvasGroup>();
        Cover.FadeFinished.Add([this] { ++Finished; });
        Cover.Begin(*Plain, {.Plain = Plain, .FadeDuration = 0.5f, .TimeOut = 20});
    }
    ~BlackCoverTest() override { Cover.End(); }

    void Change(bool isBlack, BlackScreenType type = BlackScreenType::FADE) {
        Cover.Change(isBlack, type, {}).Forget();
    }

    BlackCover Cover;
    Ref<CanvasGroup> Plain;
    int Finished = 0;
};

TEST_F(BlackCoverTest, FadesEvenlyFromWhereItIs) {
    Change(true);
    Change(true);  // the same wish again
    FrameLoop::RunFor(0.25);
    // Half of the 0.5 s has passed: 0.2 + 0.8 / 2 = 0.6. The tolerance allows for whole frames.
    EXPECT_NEAR(Plain->Opacity, 0.6f, 0.05f);
    FrameLoop::RunFor(0.3);
    EXPECT_EQ(Plain->Opacity, 1);
    // The repeated wish has neither restarted the fade nor finished a second one.
    EXPECT_EQ(Finished, 1);
    Change(false);
    FrameLoop::RunFor(0.6);
    EXPECT_EQ(Plain->Opacity, 0);
}

TEST_F(BlackCoverTest, GoesOnlyInTheWayInWhichItCame) {
    Change(false, BlackScreenType::ANIMATED);  // nothing to take away
    Change(true);
    // A faded cover can't be taken away by animation: it stays, and one problem is logged. The
    // first call had no cover to remove and logs nothing.
    Change(false, BlackScreenType::ANIMATED);
    FrameLoop::RunFor(0.6);
    EXPECT_EQ(Plain->Opacity, 1);
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(BlackCoverTest, ClearsItselfWhenNobodyDoes) {
    Change(true);
    // Leaves room for the time limit of 20 s and the fade of half a second after it.
    FrameLoop::RunFor(21);
    EXPECT_EQ(Plain->Opacity, 0);
    EXPECT_EQ(TakeProblems().size(), 1u);
}

}  // namespace
}  // namespace Orvane
