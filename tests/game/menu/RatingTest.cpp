/*
 * Checks what a request for a rating opens and records, and that the popup comes up once at a
 * time. OpenLink is replaced by a function that only stores the link, so the tests can read it. A
 * test may also put in a store that asks by itself, in which case no page is opened.
 */
#include "engine/device/StoreReview.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/events/EventBus.h"
#include "game/menu/rating/OnRateUsRequested.h"
#include "game/menu/rating/RateUsPopup.h"
#include "game/menu/rating/RatingRequester.h"
#include "game/records/GameState.h"
#include "game/records/LocalData.h"
#include "game/records/PlayerData.h"
#include "support/GameTest.h"

namespace Orvane {
namespace {

using namespace Engine;

/// A device whose store asks by itself.
struct AskingStore : StoreReview {
    explicit AskingStore(bool& hasAsked) : HasAsked(hasAsked) {}
    Task<> Request() override { return {}; }
    void Show() override { HasAsked = true; }

    // Refers to a local variable of the test, so Show must not be called once the test's body has
    // ended.
    bool& HasAsked;
};

class RatingTest : public GameTest {
protected:
    RatingTest() {
        Device::Current().OpenLink = [this](const std::string& link) { _opened = link; };
    }
    // The current store review is shared between tests, so a plain one is put back.
    ~RatingTest() override { StoreReview::Current() = MakeShare<StoreReview>(); }

    static Object& Popup() {
        return *Scenes::Find("GeneralPopups")->Find("GeneralPopups/Screen/Rating");
    }
    std::string _opened;
};

TEST_F(RatingTest, TheStoreAsksOrItsPageOpens) {
    Popup().Get<RatingRequester>()->RequestRating();
    EXPECT_TRUE(_opened.starts_with("https://store.")) << _opened;
    EXPECT_EQ(TakeProblems().size(), 1u);
    EXPECT_TRUE(Record<LocalData>().HasRated);

    // Cleared so that the empty string below proves that the second request opened no link.
    _opened.clear();
    bool hasAsked = false;
    StoreReview::Current() = MakeShare<AskingStore>(hasAsked);
    Popup().Get<RatingRequester>()->RequestRating();
    EXPECT_TRUE(hasAsked);
    EXPECT_EQ(_opened, "");

    Popup().Get<RatingRequester>()->RequestHelp();
    EXPECT_TRUE(_opened.starts_with("mailto:")) << _opened;
    // The mail carries the player's ID followed by a line break, which is %0A in a link.
    EXPECT_NE(_opened.find(Record<PlayerData>().ID() + "%0A"), std::string::npos) << _opened;
}

TEST_F(RatingTest, IsAskedForOnceAtATime) {
    EventBus<OnRateUsRequested>::Raise();
    // The popup of the first event is still up, so this one is reported as a problem.
    EventBus<OnRateUsRequested>::Raise();
    EXPECT_EQ(TakeProblems().size(), 1u);
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(Popup().Get<CanvasGroup>()->Opacity, 1);
    Popup().Get<RateUsPopup>()->Hide();
    FrameLoop::RunFor(0.5);
    EXPECT_EQ(Popup().Get<CanvasGroup>()->Opacity, 0);
}

}  // namespace
}  // namespace Orvane
