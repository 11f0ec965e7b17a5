/*
 * Signs the player in through the games platform and falls back to an anonymous sign-in. TryAuth
 * drives it: each attempt runs AuthProcess, which goes through LoginGamesPlatform and
 * UseServerCode to either a sign-in or a link. What the cloud refuses in these two is logged and
 * doesn't come back as an exception, so the outcome is read from IsSignedIn. Other failures travel
 * up to TryAuth, which logs them and tries again while nobody is signed in.
 */
#include "game/boot/auth/AuthSystem.h"

#include <fmt/format.h>

#include "engine/base/Join.h"
#include "engine/base/Utf8.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/Failure.h"
#include "engine/cloud/IGamesPlatform.h"
#include "game/boot/auth/PlayerChoice.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/social/PlatformExternalFriendService.h"

namespace Orvane::AuthSystem {

using namespace Engine;
using Cloud::IGamesPlatform;
using Debugger::OrvaneLogger;

namespace {

constexpr int MostAttempts = 3;
constexpr std::size_t LongestName = 12;

Cloud::IAccounts& Accounts() {
    return *Cloud::Backend::Current().Accounts;
}

// A new player is called as on the platform.
Task<> AdoptPlatformName() {
    // A link passes here as well, so a name that the player already has must be kept.
    if (!Accounts().PlayerName().empty()) co_return;
    std::string name = IGamesPlatform::Current()->DisplayName();
    std::erase(name, ' ');
    // The limit applies after the spaces are gone: "Fast Blue Falcon 7" becomes "FastBlueFalcon7"
    // and is cut to "FastBlueFalc". A name of nothing but spaces changes nothing.
    if (!name.empty())
        co_await Accounts().UpdatePlayerName(std::string(CutToUnits(name, LongestName)));
}

void LookForPlatformFriends() {
    Service::ServiceLocator::Current()
        .RegisterOrReplaceAsync<Friends::IExternalFriendService>(
            MakeShare<Friends::PlatformExternalFriendService>())
        .Forget("the platform's friends");
}

Task<> Finish(Task<> signIn, const char* message) {
    co_await signIn;
    co_await AdoptPlatformName();
    LookForPlatformFriends();
    OrvaneLogger::Log(message);
}

// What the cloud refuses is no failure of the sign-in: the player may go on without the platform.
Task<> LogRefusals(Task<> task) {
    try {
        // Only a Cloud::Failure ends here. Anything else passes through to the caller, as a failed
        // task would.
        co_await task;
    } catch (const Cloud::Failure& failure) {
        if (failure.Reason() == Cloud::Reason::AlreadyLinked)
            OrvaneLogger::Log(
                "<b><color=red>[AUTH] This games-platform account is already linked with another "
                "profile.</color></b>");
        else
            OrvaneLogger::Log(fmt::format("<b><color=red>[AUTH] {} Exception: {}</color></b>",
                                          failure.Reason() == Cloud::Reason::Authentication
                                              ? "Authentication"
                                              : "Request Failed",
                                          failure.what()));
    }
}

Task<> UseServerCode(Task<std::string> code, bool initialLogin) {
    co_await code;
    OrvaneLogger::Log("[AUTH] Authorization code received.");
    // A later login only links, and without force, so a platform account that is already linked
    // with another profile leads to a logged refusal.
    co_await (initialLogin ? SignInWithGamesPlatformAsync(code.Result())
                           : LinkWithGamesPlatformAsync(code.Result(), false));
    if (Accounts().LeavesPlayerBehind()) co_await PlayerChoice::Settle();
}

Task<> AuthProcess(bool initialLogin) {
    if (Accounts().IsSignedIn()) {
        OrvaneLogger::Log("[AUTH] User already signed in.");
    } else {
        IGamesPlatform::Current()->Activate();
        // An unsuccessful platform login returns false and doesn't throw, so it isn't repeated by
        // the loop in TryAuth.
        co_await LoginGamesPlatform(initialLogin);
    }
    OrvaneLogger::Log("<b><color=cyan>[AUTH] Signed in with ID: " + Accounts().PlayerId() +
                      "</color></b>");
}

}  // namespace

Signal<>& OnAuthenticated() {
    // Never deleted, so it can still be used while other static objects are destroyed at exit.
    static auto& signal = *new Signal<>();
    return signal;
}

bool IsTiedToPlatform() {
    const std::string user = IGamesPlatform::Current()->UserId();
    // Without the check for an empty ID, a device with no platform user would match a player whose
    // platform user is empty, too.
    return !user.empty() && Accounts().PlatformUser() == user;
}

Task<bool> TryAuth(bool initialLogin) {
    // A restart has ended the services, but not the sign-in. Another device may have deleted the
    // player meanwhile: the cloud's answer ends it, too.
    if (Accounts().IsSignedIn()) co_await FailureOf(Accounts().StoredPlayerName());
    // Another sign-in tells why the game isn't tied to the platform's account.
    if (initialLogin && Accounts().IsSignedIn() && IGamesPlatform::Current()->IsAuthenticated() &&
        !IsTiedToPlatform())
        co_await FailureOf(Accounts().SignOut(false));
    // With somebody signed in the loop below is skipped, and Finish with it, so the friends
    // service that a restart has ended is registered here.
    if (Accounts().IsSignedIn() && IGamesPlatform::Current()->IsAuthenticated() &&
        !Service::ServiceLocator::Current().Has<Friends::IExternalFriendService>())
        LookForPlatformFriends();
    for (int attempt = 1; attempt <= MostAttempts && !Accounts().IsSignedIn(); ++attempt) {
        OrvaneLogger::Log(fmt::format("[AUTH] Trying platform authentication (attempt {}/{})...",
                                      attempt, MostAttempts));
        // FailureOf hands the exception over as a value. Without one the loop ends even if nobody
        // is signed in, and the anonymous sign-in below takes over.
        const std::exception_ptr failure = co_await FailureOf(AuthProcess(initialLogin));
        if (!failure) {
            OnAuthenticated().Raise();
            break;
        }
        OrvaneLogger::Log(fmt::format("<b><color=red>[AUTH] Authentication failed: {}</color></b>",
                                      Describe(failure)));
    }
    if (Accounts().IsSignedIn()) co_return true;
    co_await Accounts().SignInAnonymously();
    if (Accounts().IsSignedIn()) co_return true;
    OrvaneLogger::Log("<b><color=red>[AUTH] Failed to authenticate after 3 attempts.</color></b>");
    co_return false;
}

Task<bool> LoginGamesPlatform(bool initialLogin) {
    if (co_await IGamesPlatform::Current()->SignIn() != Cloud::PlatformSignIn::Success) {
        OrvaneLogger::Log("[AUTH] Login Unsuccessful");
        co_return false;
    }
    OrvaneLogger::Log("[AUTH] Login with the games platform successful.");
    const Task<std::string> code = IGamesPlatform::Current()->ServerCode(true);
    const std::exception_ptr failure = co_await FailureOf(UseServerCode(code, initialLogin));
    if (!failure) co_return Accounts().IsSignedIn();
    const bool hasCode = !code.HasFailed() && !code.Result().empty();
    if (Accounts().IsSignedIn() && hasCode)
        co_await LinkWithGamesPlatformAsync(code.Result(), true);
    // Passed on even after the forced link. TryAuth logs it, and with somebody signed in its loop
    // makes no further attempt.
    std::rethrow_exception(failure);
}

Task<> SignInWithGamesPlatformAsync(std::string authCode) {
    return LogRefusals(
        Finish(Accounts().SignInWithPlatform(std::move(authCode)), "[AUTH] SignIn is successful."));
}

Task<> LinkWithGamesPlatformAsync(std::string authCode, bool forceLink) {
    return LogRefusals(Finish(Accounts().LinkPlatform(std::move(authCode), forceLink),
                              "[AUTH] Link is successful."));
}

Task<> UnlinkGamesPlatformAsync() {
    // The lambda is gone when this method returns, while its coroutine may still run. That works
    // because it captures nothing; a capture would be left dangling.
    const auto unlink = []() -> Task<> {
        co_await Accounts().UnlinkPlatform();
        OrvaneLogger::Log("[AUTH] Unlink is successful.");
    };
    return LogRefusals(unlink());
}

}  // namespace Orvane::AuthSystem
