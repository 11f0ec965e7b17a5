/*
 * Drives the local versions of platform sign-in, rewarded advertisements and reminders the way a
 * game would, and checks what their listeners hear. Nothing moves by itself here: Wait, Frame and
 * Time::Skip push tasks and time along, so each expectation holds for an exact point in the
 * sequence. The sign-in test leads a platform code into the accounts of the same local backend.
 * The reminder test hands one file from a first LocalNotifications to a second, as a restart of
 * the game does.
 */
#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "engine/cloud/IGamesPlatform.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "engine/cloud/local/LocalNotifications.h"
#include "engine/cloud/local/TestAds.h"
#include "engine/ui/Button.h"
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

using LocalServicesTest = CloudTest;

TEST_F(LocalServicesTest, ThePlatformVouchesForWhoeverTheSettingsName) {
    IGamesPlatform& nobody = *IGamesPlatform::Current();
    // Before any platform is put in place, signing in ends as cancelled, while asking for a code
    // fails with a reason.
    EXPECT_EQ(Wait(nobody.SignIn()), PlatformSignIn::Cancelled);
    EXPECT_EQ(ReasonOf(nobody.ServerCode(true)), "another failure");

    // The platform is given the backend's own codes, so that a code it hands out can be redeemed
    // by the accounts of that backend.
    const auto platform =
        MakeShare<LocalGamesPlatform>(LocalPlatformUser{PlatformSignIn::Success, "Ada", "ada-1"},
                                      LocalBackend::Current().Codes());
    EXPECT_EQ(platform->DisplayName(), "");
    EXPECT_EQ(Wait(platform->SignIn()), PlatformSignIn::Success);
    EXPECT_EQ(platform->DisplayName(), "Ada");
    Wait(Own().Accounts->SignInWithPlatform(Wait(platform->ServerCode(true))));
    const std::string player = Own().Accounts->PlayerId();
    // The second sign-in uses a newly requested code. Getting the same PlayerId shows that the
    // account hangs on the platform's user, not on the code or the session.
    Wait(Own().Accounts->SignOut(true));
    Wait(Own().Accounts->SignInWithPlatform(Wait(platform->ServerCode(true))));
    EXPECT_EQ(Own().Accounts->PlayerId(), player);
}

TEST_F(LocalServicesTest, AnAdvertisementRewardsThoseWhoWatchItToTheEnd) {
    const auto content = DataFolder::Path() / "content";
    Files::CreateFolder(content / "templates/screens");
    Files::Write(content / "templates/screens/TestAdvertisement.json",
                 R"({ "name": "Ad", "TestAdvertisement": {}, "children": [
                        { "name": "Close", "Button": {},
                          "on": { "Button.Clicked": "/TestAdvertisement.Close" } } ] })");
    // The index is made from what lies on the disk, so the template has to be written before the
    // scan.
    Assets::Open(AssetIndex::Scan(content, Problems));
    const struct {
        const char* Name;
        TestAdSettings Settings;
        bool IsClosedEarly;
        // Every event adds one word, so a comparison with this text checks the order of events as
        // well as their number.
        const char* Heard;
    } cases[] = {
        {"watched", {}, false, "started loaded reward hidden "},
        {"closed early", {}, true, "started loaded hidden "},
        {"never ready", {.IsNeverReady = true}, false, "started failed "},
        {"fails", {.FailsToShow = true}, false, "started loaded failed "},
        {"never starts", {.NeverStarts = true}, false, "loaded reward hidden "},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.Name);
        std::string heard;
        const auto ads = MakeShare<TestAds>(c.Settings);
        ads->Started.Add([&] { heard += "started "; });
        ads->Loaded.Add([&](const std::string&) { heard += "loaded "; });
        ads->RewardReceived.Add([&](const std::string&) { heard += "reward "; });
        ads->Hidden.Add([&](const std::string&) { heard += "hidden "; });
        ads->DisplayFailed.Add([&](const std::string&, const std::string&) { heard += "failed "; });
        ads->Start();
        // A second start must stay silent: the expected texts hold "started" at most once.
        ads->Start();
        ads->Load("drinks");
        Frame();
        EXPECT_EQ(ads->IsReady("drinks"), !c.Settings.IsNeverReady);
        // Readiness belongs to the one placement that was loaded.
        EXPECT_FALSE(ads->IsReady("gold"));
        ads->Show("drinks");
        // The screen gets a few frames to appear before its button is looked up in the surviving
        // scene.
        for (int i = 0; i < 10; ++i)
            Frame();
        if (c.IsClosedEarly) Scenes::Surviving().Roots()[0]->GetAllBelow<Button>()[0]->Click();
        // Long enough for the advertisement to run to its end, where the reward comes before the
        // hiding. Afterwards it is used up and would have to be loaded again.
        for (int i = 0; i < 300; ++i)
            Frame();
        EXPECT_EQ(heard, c.Heard);
        EXPECT_FALSE(ads->IsReady("drinks"));
    }
    EXPECT_TRUE(Scenes::Surviving().Roots().empty());
}

TEST_F(LocalServicesTest, RemindersAreShownOnceAtTheirTimeOrAtTheNextStart) {
    std::vector<std::string> shown;
    // The prefix is 14 characters long, so "Notification: soon: !" is kept as "soon: !".
    Subscription listener = Log::Written().Add([&](const LogLine& line) {
        if (line.Text.starts_with("Notification: ")) shown.push_back(line.Text.substr(14));
    });
    const auto file = DataFolder::Path() / "Reminders.json";
    // Each call is one start of the game: a new object over the same file, with its watching task
    // left to run until TaskFrame::StopAll.
    const auto start = [&] {
        auto notifications = MakeShare<LocalNotifications>(file, NotificationPermission::Allowed);
        notifications->Watch().Forget();
        return notifications;
    };
    const auto in = [](const char* title, double hours) {
        return LocalNotification{title, "!", DateTime::LocalNow() + TimeSpan::FromHours(hours)};
    };
    const auto wait = [this](double hours) {
        // Skip takes seconds, so half an hour becomes 1800. The frames give the watching task its
        // turn.
        Time::Skip(hours * 3600);
        Frame(), Frame();
    };

    const auto first = start();
    // The permission given to the constructor is only the answer to a later request. Once granted
    // it outlasts a restart, as the second object shows.
    EXPECT_EQ(first->Permission(), NotificationPermission::NotRequested);
    EXPECT_EQ(*first->RequestPermission(), NotificationPermission::Allowed);
    const int soon = first->Send(in("soon", 1), "channel");
    const int never = first->Send(in("never", 1), "channel");
    const int late = first->Send(in("late", 5), "channel");
    first->Cancel(never);
    // A number that was never given out is ignored.
    first->Cancel(12345);
    wait(0.5);
    EXPECT_TRUE(shown.empty());
    wait(1);
    // The clock stands at 1.5 hours after the previous wait and at 2.5 after this one. "soon" was
    // due at 1 and must not be shown again.
    wait(1);
    EXPECT_THAT(shown, testing::ElementsAre("soon: !"));

    // Closed while two come due.
    first->Send(in("stale", 1), "channel");
    TaskFrame::StopAll();
    wait(5);
    const auto second = start();
    // "stale" came due at hour 3.5 and "late" at hour 5, both while nothing was watching. Only the
    // later one is shown, and already within start(), before another frame.
    EXPECT_THAT(shown, testing::ElementsAre("soon: !", "late: !"));
    EXPECT_EQ(second->Permission(), NotificationPermission::Allowed);
    // Numbers go on rising across restarts, so a new reminder can't be mistaken for one from an
    // earlier run.
    EXPECT_GT(second->Send(in("next", 1), "channel"), std::max({soon, never, late}));
    second->CancelAll();
    wait(2);
    EXPECT_EQ(shown.size(), 2);
    // The listener writes into a local vector and has to go before that does.
    listener.Remove();
}

}  // namespace
}  // namespace Engine::Cloud
