/*
 * Checks how a question put through RetryRequest::Ask travels over the event bus to the listening
 * popups and how their answer returns as a Task<bool>. The popups are built from JSON, answered by
 * Retry or by being destroyed, and the tasks are looked at after a few frames. The last test goes
 * one level up and lets the network check do the asking.
 */
#include "engine/device/Device.h"
#include "game/core/events/EventBus.h"
#include "game/core/online/NetworkReachabilityUtility.h"
#include "game/ui/popups/ConnectivityRetryPopupDisplayer.h"
#include "support/EngineTest.h"

namespace Orvane {
namespace {

using namespace Engine;

class RetryPopupTest : public EngineTest {
protected:
    // Device is shared, and one test stores a link opener that captures a local string by
    // reference. Assigning a fresh value keeps that opener and a switched-off network out of the
    // next test.
    ~RetryPopupTest() override { Device::Current() = {}; }

    ConnectivityRetryPopupDisplayer& MakePopup() {
        Object& object = Build(R"({ "name": "Popup", "active": false,
            "ConnectivityRetryPopupDisplayer": { "ResolveButtonText": "Button", "ContactSupportButton": "Support" },
            "children": [ { "name": "Button", "Label": {}, "LocalizedText": { "Key": "Any" } }, { "name": "Support" } ] })");
        auto& popup = *object.Get<ConnectivityRetryPopupDisplayer>();
        popup.Initialize();
        return popup;
    }
};

TEST_F(RetryPopupTest, OneAnswerServesAllThatWaitAndClosesEveryPopup) {
    ConnectivityRetryPopupDisplayer& popup = MakePopup();
    ConnectivityRetryPopupDisplayer& other = MakePopup();
    popup.Initialize();  // as each attempt to start does
    // Two popups and three calls of Initialize leave two listeners, so a repeated call must not
    // register again.
    EXPECT_EQ(EventBus<ConnectivityRetryRequestEvent>::CountListeners(), 2u);

    const Task<bool> first = RetryRequest::Ask({.SupportEmailSubject = "Help"});
    EXPECT_TRUE(popup.GetObject().Find("Support")->IsActive());
    // The later question redraws the open popup: without an email subject the support button goes,
    // while the first asker still waits.
    const Task<bool> second = RetryRequest::Ask({});
    EXPECT_FALSE(popup.GetObject().Find("Support")->IsActive());
    Frame();
    EXPECT_FALSE(first.IsDone());

    popup.Retry();
    Frame();
    Frame();
    EXPECT_TRUE(first.IsDone() && first.Result());
    EXPECT_TRUE(second.IsDone() && second.Result());
    EXPECT_FALSE(popup.GetObject().IsActive());
    EXPECT_FALSE(other.GetObject().IsActive());
}

TEST_F(RetryPopupTest, ADestroyedPopupDeclinesAndOpensTheStoreForAnUpdate) {
    std::string opened;
    Device::Current().OpenLink = [&](const std::string& link) { opened = link; };
    ConnectivityRetryPopupDisplayer& popup = MakePopup();
    const Task<bool> answer = RetryRequest::Ask({.IsUpdateRequired = true});
    popup.GetObject().DestroyNow();
    Frame();
    EXPECT_TRUE(answer.IsDone() && !answer.Result());
    EXPECT_TRUE(opened.ends_with("gridvane")) << opened;
}

TEST_F(RetryPopupTest, WithoutAPopupTheAnswerIsNo) {
    // No frame passes here: with nobody listening, the answer has to be there when Ask returns, or
    // the asker would wait forever.
    const Task<bool> answer = RetryRequest::Ask({.TitleKey = "Title"});
    EXPECT_TRUE(answer.IsDone() && !answer.Result());
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"There is no popup to ask the player: Title"});
}

TEST_F(RetryPopupTest, TheNetworkIsAskedForUntilItIsThere) {
    ConnectivityRetryPopupDisplayer& popup = MakePopup();
    Device::Current().Network = Network::None;
    const Task<> wait = NetworkReachabilityUtility::EnsureNetworkReachableOrRetryAsync();
    // A retry without a network asks again, so the popup is open once more and the task stays
    // unfinished.
    popup.Retry();
    Frame();
    EXPECT_FALSE(wait.IsDone());
    EXPECT_TRUE(popup.GetObject().IsActive());
    Device::Current().Network = Network::Carrier;
    popup.Retry();
    Frame();
    EXPECT_TRUE(wait.IsDone() && !wait.HasFailed());
}

}  // namespace
}  // namespace Orvane
