/*
 * Signs players in against a local cloud and a local games platform, and follows which account
 * they end up with. Tests choose the platform's user, call TryAuth or LoginGamesPlatform, and
 * compare player ids, names and the number of announcements. The second fixture adds saving,
 * remote data and profile services, and checks that AccountRecovery either finds an earlier game
 * or leaves the player's own untouched. SignOut(false) lets the device remember its account, while
 * SignOut(true) makes it forget, and many of the steps depend on this difference.
 */
#include "game/boot/auth/AuthSystem.h"
#include "game/records/Inventory.h"
#include "game/records/PlayerData.h"

#include "engine/base/Error.h"
#include "engine/cloud/local/LocalGamesPlatform.h"
#include "game/boot/auth/AccountRecovery.h"
#include "game/boot/auth/AccountRecoveryPopupEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/events/LoadingSpinnerEvent.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Keys.h"
#include "game/saving/FileSavingService.h"
#include "game/saving/OfflineProfileService.h"
#include "game/services/remote/OfflineRemoteDataService.h"
#include "support/CloudTest.h"

namespace Orvane {
namespace {

using namespace Engine;
using Cloud::IGamesPlatform;
using Cloud::LocalGamesPlatform;
using Cloud::PlatformSignIn;
using GameStateSystem::IProfileService;
using Service::ServiceLocator;

class AuthSystemTest : public Cloud::CloudTest, public Owner {
protected:
    AuthSystemTest() {
        ServiceLocator::Renew();
        AuthSystem::OnAuthenticated().Add(*this, [this] { ++_authenticated; });
    }

    static Cloud::IAccounts& Accounts() { return *Own().Accounts; }
    /// The device's user on the games platform, who signs in there when asked.
    static void SetPlatformUser(const std::string& id, const std::string& name = "") {
        // The platform shares the code store of the backend, so that the codes it issues are known
        // where the accounts redeem them.
        IGamesPlatform::Current() = MakeShare<LocalGamesPlatform>(
            Cloud::LocalPlatformUser{PlatformSignIn::Success, name, id},
            Cloud::LocalBackend::Current().Codes());
    }

    int _authenticated = 0;
};

TEST_F(AuthSystemTest, WithoutAPlatformThePlayerIsSignedInAllTheSame) {
    EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
    EXPECT_TRUE(Accounts().IsSignedIn());
    EXPECT_EQ(_authenticated, 1);
    // Signing in again succeeds but isn't announced a second time.
    EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
    EXPECT_EQ(_authenticated, 1);
}

TEST_F(AuthSystemTest, ABrokenPlatformIsTriedThreeTimes) {
    struct BrokenPlatform : LocalGamesPlatform {
        // Needs neither a user nor codes, as it does nothing but fail on activation.
        BrokenPlatform() : LocalGamesPlatform({}, nullptr) {}
        void Activate() override {
            ++Attempts;
            throw Error("no such platform");
        }
        int Attempts = 0;
    };
    const auto platform = MakeShare<BrokenPlatform>();
    IGamesPlatform::Current() = platform;
    EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
    // After the third failure TryAuth still returns true, so the player gets in without the
    // platform. Unlike the first test, this way in raises no OnAuthenticated.
    EXPECT_EQ(platform->Attempts, 3);
    EXPECT_EQ(_authenticated, 0);
}

TEST_F(AuthSystemTest, WhoeverIsLeftWithoutASessionIsNotSignedIn) {
    Switches().TurnsPlayersAway = true;
    // Two outcomes that callers must tell apart: a player who is turned away gives false, while a
    // failed call throws. The switches are reset in between, so that the refusal doesn't hide the
    // failure.
    EXPECT_FALSE(Wait(AuthSystem::TryAuth(true)));
    Switches().Reset();
    Switches().Of(Cloud::Call::SignInAnonymously).Failures = 1;
    EXPECT_THROW(Wait(AuthSystem::TryAuth(true)), Cloud::Failure);
}

TEST_F(AuthSystemTest, ANewPlayerIsCalledAsOnThePlatform) {
    struct Case {
        const char* OnPlatform;
        const char* InGame;
    };
    // Blanks are taken out first, then the name is cut to 12 characters: "Fast Rider 2024" becomes
    // "FastRider2024" with 13 and loses its last digit. Cutting first would give "FastRider2". A
    // name of blanks leaves an empty one.
    for (const Case& c : {Case{"Fast Rider 2024", "FastRider202"}, Case{"Ace Moto", "AceMoto"},
                          Case{"Twelve Chars", "TwelveChars"}, Case{"   ", ""}}) {
        SCOPED_TRACE(c.OnPlatform);
        // The name serves as the id too, so each case is a new platform user.
        SetPlatformUser(c.OnPlatform, c.OnPlatform);
        EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
        EXPECT_EQ(Accounts().PlayerName(), c.InGame);
        Wait(Accounts().SignOut(false));
    }
    // A known id under another name: the account has its name already and keeps it.
    SetPlatformUser("Ace Moto", "Somebody Else");
    EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
    EXPECT_EQ(Accounts().PlayerName(), "AceMoto");
}

TEST_F(AuthSystemTest, APlatformPlayerIsLinkedOnceAndNotTakenFromAnotherAccount) {
    SetPlatformUser("rider");
    Wait(Accounts().SignInAnonymously());
    const std::string first = Accounts().PlayerId();
    EXPECT_TRUE(Wait(AuthSystem::LoginGamesPlatform(false)));
    // The device forgets the first account, so the next anonymous sign-in opens a second one.
    Wait(Accounts().SignOut(true));
    Wait(Accounts().SignInAnonymously());
    // The platform user already belongs to the first account. The login still returns true, but
    // the player stays in the second and the link stays where it was.
    EXPECT_TRUE(Wait(AuthSystem::LoginGamesPlatform(false)));
    EXPECT_NE(Accounts().PlayerId(), first);
    Wait(Accounts().SignOut(true));
    // With no account remembered on the device, the platform leads back to the first.
    EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
    EXPECT_EQ(Accounts().PlayerId(), first);
}

TEST_F(AuthSystemTest, WhoHasPlayedWithoutThePlatformKeepsHisGameOrChooses) {
    // Plays on another device, whose name is also the id of the platform user. It leaves a linked
    // account with an item and a player record, and returns its id.
    const auto play = [](const char* device) {
        const Cloud::Backend cloud = Device(device);
        Wait(cloud.Accounts->SignInWithPlatform(
            Cloud::LocalBackend::Current().Codes()->Issue(device)));
        Wait(cloud.PlayerData->Save(
            {{std::string(Keys::GAME_STATE_INVENTORY), R"({"Items":[{"ID":4097}]})"},
             {std::string(Keys::GAME_STATE_PLAYER), R"({"Name":"<b>Old"})"}},
            Cloud::Access::Private));
        return cloud.Accounts->PlayerId();
    };
    enum class Answer { None, KeepsOwn, TakesFound };
    // The account changes in one case, when the player takes the found game. Without an earlier
    // game, or without a listener to give an answer, he keeps his own.
    const struct {
        const char* PlatformUser;
        bool HasPlayed;  // on another device
        Answer Answer;
        bool StaysSame;
    } cases[] = {{"new", false, Answer::None, true},
                 {"unasked", true, Answer::None, true},
                 {"keeps", true, Answer::KeepsOwn, true},
                 {"takes", true, Answer::TakesFound, false}};
    for (const auto& c : cases) {
        SCOPED_TRACE(c.PlatformUser);
        // A user without a game, so that the device's new anonymous account has nothing to do with
        // the user of this case.
        SetPlatformUser("nobody");
        Wait(Accounts().SignOut(true));
        Wait(Accounts().SignInAnonymously());
        const std::string own = Accounts().PlayerId();
        // Signed out but remembered: TryAuth has to find this account again and weigh it against
        // the one on the platform.
        Wait(Accounts().SignOut(false));
        const std::string found = c.HasPlayed ? play(c.PlatformUser) : "";

        // Owns the listener and lives for one pass, so that the answer of one case isn't given in
        // the next.
        struct : Owner {
        } popup;
        if (c.Answer != Answer::None)
            EventBus<AccountRecoveryPopupEvent>::Register(
                popup, [&](const AccountRecoveryPopupEvent& event) {
                    EXPECT_EQ(event.ID, found);
                    // True means that the player keeps his own game.
                    event.Answer->Completion.Settle(c.Answer == Answer::KeepsOwn);
                });
        SetPlatformUser(c.PlatformUser);
        EXPECT_TRUE(Wait(AuthSystem::TryAuth(true)));
        EXPECT_EQ(Accounts().PlayerId(), c.StaysSame ? own : found);
        // The platform fails at the next start.
        Wait(Accounts().SignOut(false));
        // Without the platform the device goes back to the account it remembers, so this shows
        // that the choice was kept on the device.
        Wait(Accounts().SignInAnonymously());
        EXPECT_EQ(Accounts().PlayerId(), c.StaysSame ? own : found);
        Wait(Accounts().SignOut(false));
    }
}

class AccountRecoveryTest : public AuthSystemTest {
protected:
    AccountRecoveryTest() {
        // The services have to stand before SaveData leaves the mark "mine", by which HasOwnGame
        // later recognizes the player's own profile.
        ServiceLocator& services = ServiceLocator::Current();
        Wait(services.RegisterOrReplaceAsync<LocalSave::ISaveLoadService>(
            MakeShare<LocalSave::FileSavingService>()));
        Wait(services.RegisterOrReplaceAsync<IRemoteDataService>(
            MakeShare<OfflineRemoteDataService>()));
        Wait(services.RegisterOrReplaceAsync<IProfileService>(
            MakeShare<GameStateSystem::OfflineProfileService>()));
        Wait(Profile().SaveData("Kept", std::string("mine"), false, true));
        // Counts up for show and down for hide. The destructor expects 0, so a recovery that fails
        // must also hide the spinner it has shown.
        EventBus<LoadingSpinnerEvent>::Register(
            *this, [this](const LoadingSpinnerEvent& event) { _spinner += event.Show ? 1 : -1; });
    }
    ~AccountRecoveryTest() override {
        EXPECT_EQ(_spinner, 0);
        ServiceLocator::Renew();
        TakeProblems();  // the offline profile tells of values that it does not have
    }

    static IProfileService& Profile() { return *ServiceLocator::Current().Get<IProfileService>(); }
    // Tells which remote data service is in place: a found game leaves an online one, a vain or
    // failed search the offline one.
    static bool IsOffline() {
        return ServiceLocator::Current().Get<IRemoteDataService>()->IsOffline;
    }
    static bool HasOwnGame() { return Wait(Profile().LoadData<std::string>("Kept")) == "mine"; }
    /// The platform's user has played before, on another device.
    static void PlayBefore(const std::string& inventory) {
        // Signs in by the platform, saves the records and signs out again, so that the recovery
        // has to find its own way to them.
        SetPlatformUser("rider");
        Wait(AuthSystem::TryAuth(true));
        Wait(Own().PlayerData->Save({{std::string(Keys::GAME_STATE_INVENTORY), inventory},
                                     {std::string(Keys::GAME_STATE_PLAYER), R"({"Name":"Old"})"}},
                                    Cloud::Access::Private));
        Wait(Accounts().SignOut(false));
    }

    int _spinner = 0;
};

TEST_F(AccountRecoveryTest, AnEarlierGameIsFoundWithItsRecords) {
    PlayBefore(R"({"Items":[{"ID":4097,"Level":3}]})");
    const auto found = Wait(AccountRecovery::RecoverAccount());
    ASSERT_TRUE(found);
    EXPECT_EQ(found->Player->Name, "Old");
    EXPECT_EQ(found->Inventory->Data->Items.front().Level, 3u);
    EXPECT_FALSE(IsOffline());
}

TEST_F(AccountRecoveryTest, WithoutAnEarlierGameThePlayerKeepsHisOwn) {
    EXPECT_FALSE(Wait(AccountRecovery::RecoverAccount()));  // nobody on the platform
    EXPECT_TRUE(IsOffline() && HasOwnGame());
    // The vain search may have left an account signed in; PlayBefore should start without one.
    Wait(Accounts().SignOut(false));
    // An account exists this time, but without items it doesn't count as an earlier game.
    PlayBefore(R"({"Items":[]})");
    EXPECT_FALSE(Wait(AccountRecovery::RecoverAccount()));
    EXPECT_TRUE(IsOffline() && HasOwnGame());
}

TEST_F(AccountRecoveryTest, AFailureIsPassedOnAndCostsNothing) {
    PlayBefore(R"({"Items":[{"ID":4097}]})");
    // One failed load is enough: the error reaches the caller as InvalidOperation, with the own
    // profile and the offline service still in place.
    Switches().Of(Cloud::Call::LoadData).Failures = 1;
    EXPECT_THROW(Wait(AccountRecovery::RecoverAccount()), InvalidOperation);
    EXPECT_TRUE(IsOffline() && HasOwnGame());
}

}  // namespace
}  // namespace Orvane
