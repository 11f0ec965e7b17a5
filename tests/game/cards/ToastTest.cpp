/*
 * Grants temporary boosts in a running game and counts the toasts on screen, moving the clock
 * forward to see them end. It also reads the opacity of the popup that announces a boost's end.
 */
#include "engine/ui/CanvasGroup.h"
#include "game/cards/popups/PopupTempBoostController.h"
#include "game/cards/toasts/InGameNotificationContainer.h"
#include "game/cards/toasts/InGameTempModifierNotificationDisplayer.h"
#include "game/records/Edit.h"
#include "game/records/TemporaryModifiersData.h"
#include "game/records/boosts/SoftCurrencyTempModifier.h"
#include "support/GameTest.h"

namespace Orvane::IGNotification {
namespace {

using namespace Engine;

class ToastTest : public GameTest {
protected:
    ToastTest() : GameTest({.Player = "rich"}) {}

    static std::size_t CountToasts() {
        return Scenes::FindAll<InGameTempModifierNotificationDisplayer>().size();
    }
    static void GrantBoost(int minutes) {
        Edit<TemporaryModifiersData>()->AddModifier(
            MakeShare<SoftCurrencyTempModifier>(2.0f, minutes));
    }
    static float AnnouncementOpacity() {
        return Scenes::FindFirst<PopupTempBoostController>()
            ->GetObject()
            .Get<CanvasGroup>()
            ->Opacity;
    }
};

TEST_F(ToastTest, ABoostIsShownOnceForAsLongAsItLastsAndItsEndIsTold) {
    GrantBoost(1);
    EXPECT_EQ(CountToasts(), 1u);
    GrantBoost(1);  // it lasts two minutes now
    EXPECT_EQ(CountToasts(), 1u);
    RunUntil([] { return false; }, 1);

    // Two boosts of one minute last 120 seconds together. About 91 have passed here, so the toast
    // must still be there; had the second boost not added its time, it would have ended at 60.
    Time::Skip(90);
    RunUntil([] { return false; }, 2);
    EXPECT_EQ(CountToasts(), 1u);
    EXPECT_EQ(AnnouncementOpacity(), 0);

    // Now about 133 seconds have passed, more than 120, so the toast is gone and its end is
    // announced.
    Time::Skip(40);
    RunUntil([] { return false; }, 2);
    EXPECT_EQ(CountToasts(), 0u);
    EXPECT_EQ(AnnouncementOpacity(), 1);
}

TEST_F(ToastTest, WithoutAPlaceItWaitsForTheNextOne) {
    Object& place = Scenes::FindFirst<InGameNotificationContainer>()->GetObject();
    place.SetActive(false);
    GrantBoost(10);
    EXPECT_EQ(CountToasts(), 0u);
    // No frame runs before the count, so the waiting toast has to appear as soon as its place is
    // active.
    place.SetActive(true);
    EXPECT_EQ(CountToasts(), 1u);
    // Switching the place off and on again must not add a second toast for the same boost.
    place.SetActive(false);
    place.SetActive(true);
    Frame();
    EXPECT_EQ(CountToasts(), 1u);
}

}  // namespace
}  // namespace Orvane::IGNotification
