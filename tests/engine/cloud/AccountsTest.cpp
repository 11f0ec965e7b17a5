/*
 * Checks how accounts of the local backend are made, found again, linked to a platform player,
 * named and deleted. SignIn waits for the anonymous sign-in and returns the player id, so two
 * sign-ins are compared by their ids. Own() and Device("other") keep separate credentials but meet
 * in the same accounts through codes issued for one platform player. Refused calls are compared by
 * the reason ReasonOf gives for their task. Problems are counted after a Frame(), and within a
 * test the steps build on each other, because the credentials left by one sign-in decide who the
 * next one finds.
 */
#include "engine/base/Files.h"
#include "engine/device/Device.h"
#include "support/CloudTest.h"

namespace Engine::Cloud {
namespace {

class AccountsTest : public CloudTest {
protected:
    static std::string SignIn(const Backend& device) {
        // The id is empty until the sign-in is done, so it may only be read after this wait.
        Wait(device.Accounts->SignInAnonymously());
        return device.Accounts->PlayerId();
    }
    static std::string Code(const std::string& platformPlayer) {
        // A successful sign-in spends its code, so whoever signs in again needs another one.
        return LocalBackend::Current().Codes()->Issue(platformPlayer);
    }
};

TEST_F(AccountsTest, ADeviceStaysTheSamePlayerUntilItsCredentialsAreCleared) {
    EXPECT_FALSE(Own().Accounts->IsSignedIn());
    EXPECT_EQ(Own().Accounts->PlayerId(), "");
    const std::string first = SignIn(Own());
    EXPECT_NE(first, "");

    // The next start of the process.
    const Backend later = LocalBackend(LocalBackendSettings()).Parts();
    // The new backend starts signed out, yet finds the first player through the credentials that
    // stayed in the data folder.
    EXPECT_FALSE(later.Accounts->IsSignedIn());
    EXPECT_EQ(SignIn(later), first);
    Wait(later.Accounts->SignOut(false));
    EXPECT_FALSE(later.Accounts->IsSignedIn());
    EXPECT_EQ(SignIn(later), first);
    // With true the credentials go as well, so the next sign-in makes a new player. With false, as
    // above, they stay and lead back to the same one.
    Wait(later.Accounts->SignOut(true));
    EXPECT_NE(SignIn(later), first);
    EXPECT_NE(SignIn(Device("other")), first);
}

TEST_F(AccountsTest, TheStoreHasNoSecretAndTheCredentialsAreForThisUserAlone) {
    SignIn(Own());
    const auto credentials = DataFolder::Path() / "CloudCredentials";
    const std::string token = Files::Read(credentials);
    EXPECT_EQ(token.size(), 64);
    // Compared as a whole: a single further bit for the group or for others would fail this.
    EXPECT_EQ(std::filesystem::status(credentials).permissions(),
              std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
    // The token may stand in none of the store's files; the message names the file that holds it.
    for (const auto& file : Files::List(DataFolder::Path() / "Cloud"))
        EXPECT_EQ(Files::Read(file).find(token), std::string::npos) << file;
}

TEST_F(AccountsTest, APlatformPlayerComesBackToTheLinkedAccount) {
    const std::string own = SignIn(Own());
    Wait(Own().Accounts->LinkPlatform(Code("rider"), false));

    const std::string code = Code("rider");
    // The credentials stay on the device, but the player below is found through the link, not
    // through them.
    Wait(Own().Accounts->SignOut(false));
    Wait(Own().Accounts->SignInWithPlatform(code));
    EXPECT_EQ(Own().Accounts->PlayerId(), own);
    // Spent.
    EXPECT_EQ(ReasonOf(Own().Accounts->SignInWithPlatform(code)), "Authentication");

    // A platform player without an account gets one, which is not this device's own.
    Wait(Own().Accounts->SignInWithPlatform(Code("stranger")));
    const std::string stranger = Own().Accounts->PlayerId();
    EXPECT_NE(stranger, own);
    // This code is tried twice: first refused, then accepted with force. That works only because a
    // refusal leaves it unspent.
    const std::string disputed = Code("rider");
    EXPECT_EQ(ReasonOf(Own().Accounts->LinkPlatform(disputed, false)), "AlreadyLinked");
    // The refusal has not spent the code.
    Wait(Own().Accounts->LinkPlatform(disputed, true));
    // The forced link has moved "rider" from the first account to the stranger's, so the same
    // platform player now leads there.
    Wait(Own().Accounts->SignInWithPlatform(Code("rider")));
    EXPECT_EQ(Own().Accounts->PlayerId(), stranger);
    // The anonymous sign-in follows too: the device no longer comes back to its first player.
    EXPECT_EQ(SignIn(Own()), stranger);
}

TEST_F(AccountsTest, DamagedCredentialsAreSetAsideAndNeverOverwritten) {
    const auto file = DataFolder::Path() / "CloudCredentials";
    const std::string own = SignIn(Own());
    const std::string token = Files::Read(file);
    // A line break at the end, as an editor may add, does no harm: the token is still recognised.
    Files::Write(file, token + "\r\n");
    EXPECT_EQ(SignIn(Own()), own);

    // One character is missing, so 63 are left. The sign-in goes on with a new player, and the
    // damaged text is kept unchanged under another name.
    Files::Write(file, token.substr(1));
    EXPECT_NE(SignIn(Own()), own);
    EXPECT_EQ(Files::Read(DataFolder::Path() / "CloudCredentials.unreadable-1"), token.substr(1));
    Frame();
    // Taking the problems also empties the list, which is why the count further down is 1 again
    // and not 2.
    EXPECT_EQ(TakeProblems().size(), 1u);

    // This has the right length but belongs to no player, so it passes as a token and fails only
    // when it is looked up.
    Files::Write(file, std::string(64, 'a'));
    SignIn(Own());
    Frame();
    EXPECT_EQ(TakeProblems().size(), 1u) << "nobody knows this player";
}

TEST_F(AccountsTest, ThePlatformIsLinkedToThePlayerOfTheDevice) {
    const std::string own = SignIn(Own());
    // Nobody is linked to "rider" yet, so he is linked to the player already signed in, instead of
    // getting an account of his own.
    Wait(Own().Accounts->SignInWithPlatform(Code("rider")));
    EXPECT_EQ(Own().Accounts->PlayerId(), own);
    EXPECT_FALSE(Own().Accounts->LeavesPlayerBehind());

    // On another device he is found again, also when the platform can't be reached later.
    const Backend other = Device("other");
    Wait(other.Accounts->SignInWithPlatform(Code("rider")));
    // The other device had no player before, so it has kept the one found through the platform,
    // and the anonymous sign-in finds him as well.
    EXPECT_EQ(SignIn(other), own);
    EXPECT_EQ(SignIn(Own()), own);
}

TEST_F(AccountsTest, APlayerWhomOnlyTheDeviceKnowsIsNotReplacedUnasked) {
    SignIn(Own());
    Wait(Own().Accounts->LinkPlatform(Code("rider"), false));
    const Backend other = Device("other");
    const std::string second = SignIn(other);
    // The second player is linked to nothing, so replacing his credentials would lose him for
    // good. The session changes to the linked player, while the device still remembers the second
    // one.
    Wait(other.Accounts->SignInWithPlatform(Code("rider")));
    EXPECT_EQ(other.Accounts->PlayerId(), Own().Accounts->PlayerId());
    EXPECT_TRUE(other.Accounts->LeavesPlayerBehind());
    EXPECT_EQ(SignIn(other), second);

    Wait(other.Accounts->SignInWithPlatform(Code("rider")));
    // Only this call gives up the second player: from here on the anonymous sign-in leads to the
    // linked one.
    Wait(other.Accounts->KeepOnDevice());
    EXPECT_EQ(SignIn(other), Own().Accounts->PlayerId());
}

TEST_F(AccountsTest, NamesAreTrimmedKeptAndNeverMadeUp) {
    SignIn(Own());
    EXPECT_EQ(Wait(Own().Accounts->StoredPlayerName()), "");
    // Pasted into an SQL statement, the quote and the dashes would end it and turn the rest into a
    // comment. They come back as they were; only the outer blanks are gone.
    EXPECT_EQ(Wait(Own().Accounts->UpdatePlayerName("  Élodie '); -- ")), "Élodie '); --");
    // Nothing is left after trimming, so the name is refused and the former one stays.
    EXPECT_EQ(ReasonOf(Own().Accounts->UpdatePlayerName(" \t")), "Request");
    EXPECT_EQ(Own().Accounts->PlayerName(), "Élodie '); --");
    EXPECT_EQ(Wait(Own().Accounts->StoredPlayerName()), "Élodie '); --");
}

TEST_F(AccountsTest, ADeletedAccountTakesItsDataWithIt) {
    const std::string old = SignIn(Own());
    Wait(Own().PlayerData->Save({{"a", "1"}}, Access::Public));
    Wait(Own().Accounts->DeleteAccount());
    EXPECT_FALSE(Own().Accounts->IsSignedIn());
    EXPECT_NE(SignIn(Own()), old);
    // The new player asks here, and finds nothing of his predecessor's. The next line asks for the
    // old id itself.
    EXPECT_TRUE(Wait(Own().PlayerData->LoadAll(Access::Public)).IsEmpty());
    EXPECT_TRUE(Wait(Own().PlayerData->LoadAllOfPlayer(old)).IsEmpty());
}

TEST_F(AccountsTest, WhoIsDeletedByAnotherDeviceIsSignedOutByTheNextCall) {
    const std::string own = SignIn(Own());
    Wait(Own().Accounts->LinkPlatform(Code("rider"), false));
    EXPECT_EQ(Own().Accounts->PlatformUser(), "rider");
    const Backend other = Device("other");
    Wait(other.Accounts->SignInWithPlatform(Code("rider")));
    Wait(other.Accounts->DeleteAccount());
    // The deletion is not pushed to this device: it learns of it only from the refusal of its next
    // call, which also signs it out.
    EXPECT_TRUE(Own().Accounts->IsSignedIn());
    EXPECT_EQ(ReasonOf(Own().PlayerData->Save({{"a", "1"}}, Access::Private)), "Authentication");
    EXPECT_FALSE(Own().Accounts->IsSignedIn());
    EXPECT_EQ(Own().Accounts->PlatformUser(), "");
    EXPECT_NE(SignIn(Own()), own);
    Frame();
    EXPECT_EQ(TakeProblems().size(), 1u) << "nobody knows this device any more";
}

TEST_F(AccountsTest, AWriteFailsWhenItsSessionHasEndedMeanwhile) {
    SignIn(Own());
    // Not waited for, so that the write is begun right behind the sign-out. It must fail rather
    // than land in the account that was just left.
    const Task<> goodbye = Own().Accounts->SignOut(false);
    EXPECT_EQ(ReasonOf(Own().PlayerData->Save({{"a", "1"}}, Access::Private)), "Authentication");
    EXPECT_EQ(ReasonOf(Own().PlayerData->LoadAll(Access::Private)), "Authentication");
    SignIn(Own());
    // Proves that the refused write has left nothing behind.
    EXPECT_TRUE(Wait(Own().PlayerData->LoadAll(Access::Private)).IsEmpty());
}

TEST_F(AccountsTest, CallsFailSlowlyOrWithoutANetworkWhenTheyAreToldTo) {
    SignIn(Own());
    Switches().Of(Call::AddScore) = {.Failures = 1, .Failure = {.Message = "409 Conflict"}};
    // Any applies to the sign-in below, which has no switch of its own here. It fails after a
    // delay of exactly 20, as both bounds are equal.
    Switches().Of(Call::Any) = {.Failures = 1, .ShortestDelay = 20, .LongestDelay = 20};
    const double before = Time::RealTime();
    const Task<> name = Own().Accounts->SignInAnonymously();
    EXPECT_FALSE(name.IsDone());
    EXPECT_EQ(ReasonOf(name), "Request");
    EXPECT_NEAR(Time::RealTime() - before, 20, 0.1);
    // Without this reset the general switch could still play a part in the next call, which is to
    // show only the failure set for AddScore.
    Switches().Of(Call::Any) = {};
    const Task<> score = Own().Leaderboards->AddScore("X", 1, "{}");
    EXPECT_EQ(ReasonOf(score), "Request");
    EXPECT_EQ(Describe(score.Failure()), "409 Conflict");

    Engine::Device::Current().Network = Network::None;
    // Initialising succeeds without a network, and the failed load after it doesn't end the
    // session: only a refused session does that.
    Wait(Own().Accounts->Initialise("production"));
    EXPECT_EQ(ReasonOf(Own().PlayerData->LoadAll(Access::Private)), "Request");
    EXPECT_TRUE(Own().Accounts->IsSignedIn());
    Engine::Device::Current().Network = Network::Local;
    EXPECT_EQ(ReasonOf(Own().PlayerData->LoadAll(Access::Private)), "none");
}

}  // namespace
}  // namespace Engine::Cloud
