/*
 * Plays the social pages of the running game against a local cloud whose database the tests open
 * beside it. Relations and profiles are written straight into its tables, as if other players had
 * acted, and the game has to notice them on its own; the tests therefore wait with RunUntil for
 * the service's lists or the page's rows to follow. Actions of the player go the other way,
 * through the service, the rows and the popups. The last tests stay in the tutorial, before the
 * game is online.
 */
#include "engine/base/DataFolder.h"
#include "engine/base/Preferences.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/local/Database.h"
#include "engine/cloud/local/LocalBackend.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Label.h"
#include "game/core/events/EventBus.h"
#include "game/menu/onboarding/CompleteOnboarding.h"
#include "game/records/BuddiesData.h"
#include "game/records/GameState.h"
#include "game/records/PlayerData.h"
#include "game/records/RecentOpponentsData.h"
#include "game/records/StatsData.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/records/social/IFriendService.h"
#include "game/saving/PlayerDeletion.h"
#include "game/social/CloudFriendService.h"
#include "game/social/PlatformExternalFriendService.h"
#include "game/social/lists/DataUserDisplayer.h"
#include "game/social/popups/FriendRequestSender.h"
#include "game/social/popups/SocialEvents.h"
#include "game/ui/notifications/ShortMessage.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/tabs/SocialCategory.h"
#include "game/ui/pages/tabs/SubCategoryEvents.h"
#include "game/ui/popups/QuestionPopup.h"
#include "game/ui/toggles/BetterToggle.h"
#include "support/GameTest.h"

namespace Orvane::Friends {
namespace {

using namespace Engine;

/// An online player among made-up ones.
class FriendsTest : public GameTest {
protected:
    // The made-up players appear some time after the start, so the constructor waits for the first
    // one before it collects up to 20. Store is opened after GameTest is set up and before this
    // body runs, which the query relies on.
    FriendsTest() : GameTest({.Player = "rich"}) {
        RunUntil([this] { return Store.Select("SELECT 1 FROM crowd").Next(); });
        Cloud::Database::Rows rows = Store.Select(
            "SELECT account, player_id FROM crowd JOIN accounts ON id = account LIMIT 20");
        while (rows.Next())
            Others.push_back({rows.Integer(0), rows.Text(1)});
    }

    // The account number ties the database's tables together, while the ID is what the game and
    // its services go by.
    struct Player {
        std::int64_t Account;
        std::string ID;
    };
    // Writes one directed row past the service, so the game doesn't know of it until it reads the
    // store again.
    void Connect(const Player& from, const Player& to, Cloud::RelationshipKind kind) {
        Store.Run("INSERT INTO relations (account, other, kind, since) VALUES (?, ?, ?, 0)",
                  from.Account, to.Account, static_cast<int>(kind));
    }
    // Finds the player's account as the one that a device is joined to. Next() has to step onto
    // the row before its columns can be read.
    Player Own() {
        Cloud::Database::Rows rows =
            Store.Select("SELECT id, player_id FROM accounts JOIN devices ON account = id");
        rows.Next();
        return {rows.Integer(0), rows.Text(1)};
    }
    // A friendship is two rows, one for each direction.
    void MakeFriends(const Player& other) {
        Connect(Own(), other, Cloud::RelationshipKind::Friend);
        Connect(other, Own(), Cloud::RelationshipKind::Friend);
    }
    /// How many of the service's players are in a list; -1 for none at all.
    static int Count(const IFriendService::Users* users) {
        return users ? static_cast<int>(users->size()) : -1;
    }
    /// The names in a list of the page.
    static std::vector<std::string> Names(const std::string& list) {
        std::vector<std::string> names;
        Object* const rows = Scenes::Find("Friends")->Roots()[0]->Find("Screen/Page/" + list);
        // Rows that are switched off are left out, so the result is what the player would see, in
        // the order of the page.
        for (const Share<Object>& row : rows->Children())
            if (row->IsActive()) names.push_back(row->Find("Name")->Get<Label>()->Text);
        return names;
    }

    /// The first one of such a list.
    static DataUserDisplayer& Row(const std::string& list) {
        Object* const rows = Scenes::Find("Friends")->Roots()[0]->Find("Screen/Page/" + list);
        return *rows->Children()[0]->Get<DataUserDisplayer>();
    }

    Cloud::Database Store{DataFolder::Path() / "Cloud/Store.db"};
    std::vector<Player> Others;
};

TEST_F(FriendsTest, MadeUpPlayersAnswerAndTheListsFollow) {
    const auto service = Get<IFriendService>();
    int news = 0;
    service->OnFriendRequestsUpdated.Add([&] { ++news; });
    for (int i = 0; i < 10; ++i)
        EXPECT_TRUE(Wait(service->SendFriendRequest(Others[static_cast<std::size_t>(i)].ID)));
    EXPECT_EQ(Count(service->UserFriendRequested()), 10);
    // An ID that nobody has is answered with false, not with an exception.
    EXPECT_FALSE(Wait(service->SendFriendRequest("nobody")));
    // The made-up players take their time to answer; skipping a minute saves the test from sitting
    // it out.
    Time::Skip(60);
    EXPECT_TRUE(RunUntil([&] { return Count(service->UserFriendRequested()) == 0; }, 10));
    // Most say yes, but each of them draws.
    EXPECT_GE(service->GetFriendsCount(), 3);
    // Ten were asked, so ten friends is the most there can be.
    EXPECT_LT(service->GetFriendsCount(), 11);
    EXPECT_TRUE(RunUntil([&] {
        return static_cast<int>(Names("Friends/Content/Rows/All/Rows").size()) ==
               service->GetFriendsCount();
    }));

    Connect(Others[15], Own(), Cloud::RelationshipKind::Request);
    Connect(Others[16], Own(), Cloud::RelationshipKind::Request);
    EXPECT_TRUE(RunUntil([&] { return Count(service->FriendRequests()) == 2; }, 5));
    // Starts the count anew, so that what the earlier steps raised is left out and the three calls
    // belong to the decline alone.
    news = 0;
    Wait(service->DeclineRequest(std::vector{Others[15].ID, Others[16].ID}));
    EXPECT_EQ(news, 3);
    EXPECT_EQ(Count(service->FriendRequests()), 0);
}

TEST_F(FriendsTest, WhatOthersWroteCostsAtMostTheirOwnRow) {
    // A zero-width space breaks up what the game could take for markup or for the key of a text; a
    // line break turns into a space and the sign that reverses the writing direction is dropped.
    // An unknown picture or a number as name still gives a row. An unknown country, broken JSON or
    // JSON that is no object costs the row, which leaves five of the eight.
    const struct {
        const char* Profile;
        const char* Name;  // none: no row
    } cases[] = {
        {R"({"Name":"<size=900%>Big"})", "<\u200Bsize=900%>Big"},
        {R"({"Name":"Generic.Quit"})", "Generic.\u200BQuit"},
        {R"({"Name":"Two\nlines\u202E"})", "Two lines"},
        {R"({"Name":"Far","TeamImageID":60000})", "Far"},
        {R"({"Name":"Lost","Country":"NOWHERE"})", nullptr},
        {R"({"Name":7})", "7"},
        {R"([1,2)", nullptr},
        {R"("text")", nullptr},
    };
    std::vector<std::string> expected;
    for (std::size_t i = 0; i < std::size(cases); ++i) {
        MakeFriends(Others[i]);
        Store.Run("UPDATE items SET json = ? WHERE account = ? AND key = 'GAME_STATE_PLAYER'",
                  cases[i].Profile, Others[i].Account);
        // Friends with an odd index get negative wins and the others a record that breaks off, so
        // both kinds of faulty stats are met.
        Store.Run("UPDATE items SET json = ? WHERE account = ? AND key = 'GAME_STATE_STATS'",
                  i % 2 ? R"({"SprintsDuelWins":-3})" : "{", Others[i].Account);
        // The pins are entered directly, without ToggleBuddy, so that the progression below has to
        // cope with the faulty stats of all eight.
        Writable<BuddiesData>().Buddies.push_back({.BuddyID = Others[i].ID});
        if (cases[i].Name) expected.push_back(cases[i].Name);
    }
    // One untouched friend comes last. His row shows that the faulty ones before him didn't end
    // the list, and it is taken off again before the names are compared.
    MakeFriends(Others[10]);
    EXPECT_TRUE(RunUntil(
        [&] { return Names("Friends/Content/Rows/All/Rows").size() == expected.size() + 1; }));
    std::vector<std::string> names = Names("Friends/Content/Rows/All/Rows");
    names.pop_back();
    EXPECT_EQ(names, expected);
    // Wait passes on the failure of a task, so this line fails the test if a single bad record
    // spoils the whole count.
    Wait(BuddiesData::GetBuddiesProgression());
    TakeProblems();
}

TEST_F(FriendsTest, WhoTakesNoRequestsSeesNoneAndTheAskerDoesNotNotice) {
    Connect(Others[0], Own(), Cloud::RelationshipKind::Request);
    const auto isMarked = [] {
        return Scenes::Find("Friends")->Roots()[0]->Find("Screen/Page/Tabs/Invite/New")->IsActive();
    };
    EXPECT_TRUE(RunUntil(isMarked, 10));
    BetterToggle& takesRequests = *Scenes::Find("Settings")
                                       ->Roots()[0]
                                       ->Find("Screen/Page/List/Rows/Device/FriendRequests/Switch")
                                       ->Get<BetterToggle>();
    // Switching requests off hides the mark and the row but leaves the relation in the store. That
    // is why the same request shows up again once the switch is back on, and why the asker can't
    // tell.
    takesRequests.SetState(false, true);
    EXPECT_TRUE(RunUntil([&] { return !isMarked(); }, 1));
    EXPECT_TRUE(Names("Invite/Content/Rows/Requests/Rows").empty());
    EXPECT_TRUE(Store.Select("SELECT 1 FROM relations WHERE kind = 3").Next()) << "it waits";
    takesRequests.SetState(true, true);
    EXPECT_TRUE(RunUntil(isMarked, 1));
}

TEST_F(FriendsTest, ABlockAsksFirstAndCanBeUndone) {
    const std::string all = "Friends/Content/Rows/All/Rows";
    const std::string blocked = "Invite/Content/Rows/Blocked/Rows";
    MakeFriends(Others[0]);
    ASSERT_TRUE(RunUntil([&] { return Names(all).size() == 1; }));
    Row(all).Block();
    // A condition that is never true just lets half a second pass. The friend must still be listed
    // afterwards, because Block has so far only opened the question.
    RunUntil([] { return false; }, 0.5);
    EXPECT_EQ(Names(all).size(), 1u);
    QuestionPopup& question = *Scenes::FindFirst<QuestionPopup>();
    EXPECT_TRUE(question.IsOpen());
    question.Confirm();
    EXPECT_TRUE(RunUntil([&] { return Names(all).empty() && Names(blocked).size() == 1; }, 5));

    std::vector<std::string> messages;
    EventBus<ShortMessageEvent>::Register(
        question, [&](const ShortMessageEvent& message) { messages.push_back(message.Key); });
    // The first Unblock runs without a network and has to end in a message, with the row still
    // there for the second try. That one succeeds silently, so the list of messages still holds a
    // single entry at the end.
    Device::Current().Network = Network::None;
    Row(blocked).Unblock();
    EXPECT_TRUE(RunUntil([&] { return !messages.empty(); }, 5)) << "a failure is told";
    Device::Current().Network = Network::Local;
    Row(blocked).Unblock();
    EXPECT_TRUE(RunUntil([&] { return Names(blocked).empty(); }, 5));
    EXPECT_EQ(messages, std::vector<std::string>{"Social.Failed"});
}

TEST_F(FriendsTest, ARivalsRowSaysThatHeWasAskedBeforeItGoes) {
    const std::string rivals = "Invite/Content/Rows/Rivals/Rows";
    Writable<RecentOpponentsData>().RecentOpponentsID = {Others[0].ID, Others[1].ID};
    // Both are recent opponents, but the second one has also sent a request. The test waits for it
    // to arrive so that only the first is left among the rivals.
    Connect(Others[1], Own(), Cloud::RelationshipKind::Request);
    EXPECT_TRUE(RunUntil([&] { return Count(Get<IFriendService>()->FriendRequests()) == 1; }, 5));
    ASSERT_TRUE(RunUntil([&] { return Names(rivals).size() == 1; }, 5))
        << "who has asked stands among the requests";
    Row(rivals).Invite();
    EXPECT_TRUE(RunUntil([&] { return Count(Get<IFriendService>()->UserFriendRequested()) == 1; }));
    // The service already lists the request, yet a second later the row must still be there with
    // its "Sent" sign. It goes within the two seconds after that, so the player gets to see that
    // the tap worked.
    RunUntil([] { return false; }, 1);
    ASSERT_EQ(Names(rivals).size(), 1u);
    EXPECT_TRUE(Row(rivals).GetObject().Find("Deeds/Sent")->IsActive());
    EXPECT_TRUE(RunUntil([&] { return Names(rivals).empty(); }, 2));
}

TEST_F(FriendsTest, WhoIsNoFriendAnyMoreIsUnpinned) {
    MakeFriends(Others[0]);
    MakeFriends(Others[1]);
    const auto service = Get<IFriendService>();
    EXPECT_TRUE(RunUntil([&] { return service->GetFriendsCount() == 2; }, 5));
    // The reference is kept through the whole test and shows the later changes as well, such as
    // the pin that goes when the friend does.
    BuddiesData& buddies = Writable<BuddiesData>();
    Wait(BuddiesData::ToggleBuddy(Others[0].ID));
    Wait(BuddiesData::ToggleBuddy(Others[1].ID));
    Wait(service->RemoveFriend(Others[0].ID));
    EXPECT_TRUE(RunUntil([&] { return buddies.GetBuddiesCount() == 1; }, 5));
    EXPECT_TRUE(buddies.IsBuddy(Others[1].ID));

    // Each start looks for friends who are gone. Who can't be read is none of them.
    Cloud::Switches& calls = Cloud::LocalBackend::Current().Switches();
    // Makes the loads fail while a new service starts, then lets them work again. A friend whose
    // data can't be read at that moment must still count as a friend; otherwise a bad connection
    // at the start would cost the player his friends.
    calls.Of(Cloud::Call::LoadData).Failures = 1000;
    Wait(Service::ServiceLocator::Current().RegisterOrReplaceAsync<IFriendService>(
        MakeShare<CloudFriendService>()));
    FrameLoop::RunFor(2);
    calls.Of(Cloud::Call::LoadData).Failures = 0;
    EXPECT_EQ(Get<IFriendService>()->GetFriendsCount(), 1);
    TakeProblems();
}

TEST_F(FriendsTest, FriendsOfThePlatformAreFoundAmongThePlayers) {
    using Cloud::IGamesPlatform;
    // Gives a made-up player a public platform ID. The store keeps it twice, as JSON with quotes
    // and as plain text.
    Store.Run(
        "INSERT INTO items (account, is_public, key, json, plain)"
        " VALUES (?, 1, 'SOCIAL_ID', '\"ben-1\"', 'ben-1')",
        Others[0].Account);
    // A broken saved list has to be in place before the service is made. It may cost one reported
    // problem but must not stop the search.
    Preferences::Shared().Set("SocialIDCorrespondance", "{ broken");
    IGamesPlatform::Current() = MakeShare<Cloud::LocalGamesPlatform>(
        Cloud::LocalPlatformUser{.SignIn = Cloud::PlatformSignIn::Success,
                                 .DisplayName = "Ada",
                                 .UserId = "ada-1",
                                 .Friends = {"nobody", "ben-1"}},
        Cloud::LocalBackend::Current().Codes());
    Wait(IGamesPlatform::Current()->SignIn());
    const auto platform = MakeShare<PlatformExternalFriendService>();
    Service::ServiceLocator::Current().RegisterOrReplace<IExternalFriendService>(platform);
    ASSERT_TRUE(RunUntil([&] { return platform->GetFriends(); }, 10));
    // The platform names two friends, but only "ben-1" belongs to a player, so "nobody" is left
    // out.
    ASSERT_EQ(platform->GetFriends()->size(), 1u);
    EXPECT_EQ((*platform->GetFriends())[0].UserData.ID, Others[0].ID);
    EXPECT_EQ(TakeProblems().size(), 1u) << "the broken list is told";

    const auto service = Get<IFriendService>();
    EXPECT_EQ(Wait(service->GetNotAddedExternalFriends()).size(), 1u);
    // The platform's friend is offered for adding just until he is a friend in the game, too.
    MakeFriends(Others[0]);
    EXPECT_TRUE(RunUntil([&] { return service->GetFriendsCount() == 1; }, 5));
    EXPECT_EQ(Wait(service->GetNotAddedExternalFriends()).size(), 0u);
    // Others can find this player, too.
    EXPECT_TRUE(RunUntil([&] {
        return Store
            .Select("SELECT 1 FROM items WHERE key = 'SOCIAL_ID' AND plain = 'ada-1' AND is_public")
            .Next();
    }));
}

TEST_F(FriendsTest, ThePictureOfAFreePlaceIsOnlyTakenWhileItIsSeen) {
    Object& page = *Scenes::Find("Friends")->Roots()[0];
    const Object& stage = *page.Find("Stage");
    const Object& heads = *page.Find("Screen/Page/Friends/Content/Rows/Heads");
    // Opening the social category isn't enough: for a whole second the stage must stay off. It
    // comes on with the friends tab and goes off again when a friend fills the free place, as the
    // heads take over.
    EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = MainMenuScene::Social});
    EXPECT_FALSE(RunUntil([&] { return stage.IsActive(); }, 1));
    EventBus<SubCategoryChangedEvent<SocialCategory>>::Raise({SocialCategory::Friends});
    EXPECT_TRUE(RunUntil([&] { return stage.IsActive(); }, 1));
    EXPECT_FALSE(heads.IsActive());
    MakeFriends(Others[0]);
    EXPECT_TRUE(RunUntil([&] { return !stage.IsActive() && heads.IsActive(); }));
}

TEST_F(FriendsTest, AProfileIsDeletedWholeOrNotAtAll) {
    using namespace GameStateSystem;
    // The ID is copied now, because after the deletion the record belongs to a new player and the
    // old account couldn't be looked up any more.
    const std::string id = Own().ID;
    Device::Current().Network = Network::None;
    // Without a network the deletion has to fail before it touches anything here, so the old ID is
    // still in the record.
    EXPECT_THROW(Wait(PlayerDeletion::Begin()), std::exception);
    Device::Current().Network = Network::Local;
    EXPECT_EQ(Record<PlayerData>().ID(), id);

    Wait(PlayerDeletion::Begin());
    // After the deletion the game is back at its welcome, in the tutorial. ReachMenu then plays on
    // as the new player, whose wins have to start from 0.
    EXPECT_TRUE(
        RunUntil([] { return Scenes::Find("Welcome") && OnboardingUtils::IsInTutorial(); }));
    ReachMenu();
    EXPECT_EQ(Record<StatsData>().SprintsDuelWins, 0u);
    EXPECT_FALSE(Store.Select("SELECT 1 FROM accounts WHERE player_id = ?", id).Next());
    EXPECT_FALSE(std::filesystem::exists(DataFolder::Path() / "CloudCredentials"));
    TakeProblems();
}

/// In the menu, before the tutorial's last step takes the game online.
using FriendsInTheTutorialTest = GameTest;

TEST_F(FriendsInTheTutorialTest, AtItsEndThePlayerHasAnIDAndTheGaugeFollowsHisFriends) {
    Object& page = *Scenes::Find("Friends")->Roots()[0]->Find("Screen/Page");
    const Label& id = *page.Find("Invite/Own/ID")->Get<Label>();
    const std::string before = id.Text;
    OnboardingUtils::CompleteOnboarding();
    EXPECT_TRUE(RunUntil([] { return !OnboardingUtils::IsInTutorial(); }));
    EXPECT_NE(id.Text, before);
    // The page shows the first 12 characters of the ID and three dots. The label was found before
    // the tutorial ended, so the page has to renew its text without being opened again.
    EXPECT_EQ(id.Text, Record<PlayerData>().ID().substr(0, 12) + "...");
    const Label& points = *page.Find("Buddies/Content/Rows/Gauge/Points/Value")->Get<Label>();
    // The points are set behind the page's back; raising the friend list's event is what makes the
    // gauge read them.
    Writable<BuddiesData>().BuddiesProgression = 7;
    Get<IFriendService>()->OnFriendListUpdated.Raise();
    EXPECT_TRUE(RunUntil([&] { return points.Text == "7"; }, 5));
    TakeProblems();
}

TEST_F(FriendsInTheTutorialTest, AllListsAreEmptyAndARequestIsSaidToHaveFailed) {
    Object& page = *Scenes::Find("Friends")->Roots()[0]->Find("Screen/Page");
    for (const char* list :
         {"Friends/Content/Rows/Heads/Online/Items", "Friends/Content/Rows/All/Rows",
          "Invite/Content/Rows/Requests/Rows", "Invite/Content/Rows/Rivals/Rows"}) {
        SCOPED_TRACE(list);
        EXPECT_TRUE(page.Find(list)->Children().empty());
    }
    // The popup is opened first, since the failure is told in a label on its card.
    EventBus<AddFriendPopupRequested>::Raise({});
    RunUntil([] { return false; }, 0.5);
    Object& popup = *Scenes::Find("SocialPopups")->Roots()[0]->Find("Screen/AddFriend");
    popup.Get<FriendRequestSender>()->SendFriendRequest("somebody");
    RunUntil([] { return false; }, 0.5);
    const Object& answer = *popup.Find("Card/Content/Answer");
    EXPECT_TRUE(answer.IsActiveInScene());
    EXPECT_EQ(answer.Get<Label>()->Text,
              "The request couldn’t be sent. Check the ID and your connection.");

    InputField& id = *popup.Find("Card/Content/Line/ID/Input")->Get<InputField>();
    id.SetText("somebody");
    // The popup is opened anew while this second request is still on its way. Its late failure
    // must not appear there, and the ID typed before has to be gone.
    popup.Get<FriendRequestSender>()->SendFriendRequest("somebody");
    EventBus<AddFriendPopupRequested>::Raise({});
    RunUntil([] { return false; }, 0.5);
    EXPECT_FALSE(answer.IsActive());
    EXPECT_EQ(id.Text(), "");
}

}  // namespace
}  // namespace Orvane::Friends
