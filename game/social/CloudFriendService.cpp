/*
 * Mirrors the player's relationships in the cloud as four lists: friends, incoming requests,
 * blocked players and outgoing requests. News from the cloud and the methods that change a
 * relationship lead to the Refresh methods, which rebuild a list from _cloud->Known() and then
 * raise its signal. The lists share the flag _areKnown, so their getters give null until
 * RefreshFriends has first found data; only FriendRequests can answer earlier, with an empty list,
 * while requests are turned off. A Cloud::Failure ends as a log line and, where a method has a
 * result to give, as false.
 */
#include "game/social/CloudFriendService.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "engine/base/Join.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/Failure.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/LocalData.h"
#include "game/records/social/FriendUtils.h"
#include "game/social/IExternalFriendService.h"

namespace Orvane::Friends {

using namespace Engine;
using Cloud::NewsState;
using Cloud::Relationship;
using Cloud::RelationshipKind;

namespace {

using Relationships = std::vector<Relationship>;

void Say(const std::string& text) {
    Debugger::OrvaneLogger::Log("[FRIENDS] " + text);
}

bool Contains(const Relationships& list, const std::string& playerID) {
    return std::ranges::find(list, playerID, &Relationship::PlayerId) != list.end();
}

// Players in without are left out, which keeps blocked ones from showing up among friends or
// requests.
IFriendService::Users UsersOf(const Relationships& list, const Relationships& without = {}) {
    IFriendService::Users users;
    for (const Relationship& each : list) {
        if (Contains(without, each.PlayerId)) continue;
        UserData user{.ID = each.PlayerId, .Revision = each.Revision};
        // Only friends carry presence; for the other kinds PresenceData stays at its default.
        if (each.Kind == RelationshipKind::Friend)
            user.PresenceData = {.Id = each.PlayerId, .Availability = each.Availability};
        users.push_back(std::move(user));
    }
    return users;
}

}  // namespace

// Turned-off requests give an empty list rather than null, because null means that the lists
// aren't known yet. The list is static so that the returned pointer stays valid. Without a game
// state service the record isn't read, and requests count as wanted.
const IFriendService::Users* CloudFriendService::FriendRequests() const {
    static const Users nobody;
    const auto& services = Service::ServiceLocator::Current();
    const bool takesRequests = !services.Has<GameStateSystem::IGameStateService>() ||
                               Record<LocalData>().FriendRequestsEnabled;
    return takesRequests ? IfKnown(_friendRequests) : &nobody;
}

CloudFriendService::CloudFriendService() : _cloud(Cloud::Backend::Current().Friends) {}

Task<> CloudFriendService::OnRegistered() {
    // Subscribed before Initialise, so that news arriving while it runs is already heard.
    _listens = {
        _cloud->RelationshipAdded.Add(*this,
                                      [this](const Relationship& each) {
                                          RefreshAll();
                                          Say(fmt::format("Create {} EventReceived",
                                                          each.ToString()));
                                      }),
        // A request that was withdrawn goes, too.
        _cloud->RelationshipDeleted.Add(*this,
                                        [this](const Relationship& each) {
                                            RefreshAll();
                                            Say(fmt::format("Delete {} EventReceived",
                                                            each.ToString()));
                                        }),
        _cloud->PresenceUpdated.Add(*this,
                                    [this](const Relationship&) {
                                        // Availability is shown for friends only, so the other
                                        // three lists needn't be rebuilt.
                                        RefreshFriends();
                                        Say("PresenceUpdated EventReceived");
                                    }),
        _cloud->MessageReceived.Add(*this,
                                    [this] {
                                        RefreshRequests();
                                        Say("MessageReceived EventReceived");
                                    }),
        _cloud->NewsStateChanged.Add(*this, &CloudFriendService::HearNewsState),
    };
    // Failures are logged and not passed on, so registering completes without a connection, too.
    // Lists that are still unknown then are filled by HearNewsState when the connection returns.
    try {
        co_await _cloud->Initialise();
        // Handles a Cloud::Failure itself, so a presence that couldn't be set doesn't keep the
        // lists from being read.
        co_await SetPresence(Availability::Online, "In Game");
        RefreshAll();
        // The start doesn't wait for it.
        CleanObsoleteData().Forget("[FRIENDS] looking for friends who are gone");
    } catch (const Cloud::Failure& failure) {
        Log::Error(
            fmt::format("[FRIENDS] An error occurred while performing the action. HttpCode: {}, "
                        "FriendsErrorCode: {}, Message: {}",
                        failure.HttpStatus(), EnumName(failure.Reason()), failure.what()));
    } catch (...) {
        Log::Error(
            fmt::format("[FRIENDS] Error on OnRegistered: {}", Describe(std::current_exception())));
    }
}

Task<> CloudFriendService::OnUnregistered() {
    for (Subscription& each : _listens)
        each.Remove();
    // What is still under way ends later, when those who show friends could ask nobody.
    for (Signal<>* const signal : {&OnFriendListUpdated, &OnFriendRequestsUpdated,
                                   &OnBlockedUsersUpdated, &OnFriendRequestedUsersUpdated})
        signal->RemoveAll();
    return {};
}

// Compares the state before with the new one, as only certain changes matter. Subscribed to
// Unsynced reports the local player as offline; Unsynced to Subscribed then sets the presence
// again, which reports him as online. Unknown to Subscribed, a first connection, does neither:
// OnRegistered sets the presence for that.
void CloudFriendService::HearNewsState(NewsState state) {
    const std::string ownID = Cloud::Backend::Current().Accounts->PlayerId();
    const NewsState before = std::exchange(_currentState, state);
    if (before == NewsState::Subscribed && state != NewsState::Subscribed)
        OnLocalPlayerPresenceUpdated.Raise({.Id = ownID, .Availability = Availability::Offline});
    if (before == NewsState::Unsynced && state == NewsState::Subscribed) {
        if (!_areKnown) RefreshAll();
        SetPresenceAsync(Availability::Online, "Back Online").Forget("[FRIENDS] being back online");
    }
    Say(fmt::format("Change of state in notification system from {} to {}", EnumName(before),
                    EnumName(state)));
}

// While the cloud knows nothing yet, the old list stays and no signal is raised. The flag and the
// list are set before the signal, so that a listener who calls GetFriends from it gets the new
// list and not null.
void CloudFriendService::RefreshFriends() {
    const auto* known = _cloud->Known();
    if (!known) return;
    _areKnown = true;
    _friends = UsersOf(known->Friends, known->Blocks);
    OnFriendListUpdated.Raise();
}

void CloudFriendService::RefreshRequests() {
    const auto* known = _cloud->Known();
    if (!known) return;
    _friendRequests = UsersOf(known->Incoming, known->Blocks);
    OnFriendRequestsUpdated.Raise();
}

void CloudFriendService::RefreshBlocks() {
    const auto* known = _cloud->Known();
    if (!known) return;
    _blockedUsers = UsersOf(known->Blocks);
    OnBlockedUsersUpdated.Raise();
}

void CloudFriendService::RefreshUserFriendRequested() {
    const auto* known = _cloud->Known();
    if (!known) return;
    _userFriendRequested = UsersOf(known->Outgoing);
    OnFriendRequestedUsersUpdated.Raise();
}

// Friends come first because that step sets _areKnown: listeners to the other signals then get
// lists from the getters instead of null. Each signal follows its own list, so a listener to the
// first one still sees the other lists as they were before.
void CloudFriendService::RefreshAll() {
    RefreshFriends();
    RefreshRequests();
    RefreshBlocks();
    RefreshUserFriendRequested();
}

// Static, and therefore goes through the current backend instead of _cloud. Only a Cloud::Failure
// is caught; any other exception reaches whoever awaits this.
Task<> CloudFriendService::SetPresence(Availability availability, std::string activity) {
    try {
        co_await Cloud::Backend::Current().Friends->SetPresence(
            availability, ToJson(Activity{.Status = std::move(activity)}));
        Say(fmt::format("Availability changed to {}.", EnumName(availability)));
    } catch (const Cloud::Failure& failure) {
        Say(fmt::format("Failed to set the presence to {} - {}", EnumName(availability),
                        failure.what()));
    }
}

// Adds the signal for the local player's presence, which SetPresence alone doesn't raise.
Task<> CloudFriendService::SetPresenceAsync(Availability availability, std::string activity) {
    co_await SetPresence(availability, std::move(activity));
    OnLocalPlayerPresenceUpdated.Raise(
        {.Id = Cloud::Backend::Current().Accounts->PlayerId(), .Availability = availability});
}

// AddFriend answers with the relationship as it now stands, and its kind decides what follows. If
// the other player had asked before, the kind is Friend: the request leaves the incoming list and
// a friend appears, so those two lists are rebuilt as well. A Block counts as not connected and
// gives false, though the call itself went through.
Task<bool> CloudFriendService::SendFriendRequest(std::string playerID) {
    bool isConnected = false;
    try {
        const Relationship now = co_await _cloud->AddFriend(playerID);
        Say("Friend request sent to " + playerID + ".");
        isConnected = now.Kind != RelationshipKind::Block;
        RefreshUserFriendRequested();
        // The other one had asked, too.
        if (now.Kind == RelationshipKind::Friend) {
            RefreshRequests();
            RefreshFriends();
        }
    } catch (const Cloud::Failure& failure) {
        Say(fmt::format("Failed to Request {} - {}.", playerID, failure.what()));
    }
    co_return isConnected;
}

// Accepting means sending a request back to the one who asked. The two lists are rebuilt here even
// if that failed, when SendFriendRequest hasn't touched them.
Task<bool> CloudFriendService::AcceptRequest(std::string playerID) {
    const bool isAccepted = co_await SendFriendRequest(playerID);
    if (isAccepted) Say("Friend request from " + playerID + " was accepted.");
    RefreshRequests();
    RefreshFriends();
    co_return isAccepted;
}

Task<bool> CloudFriendService::DeclineRequest(std::string playerID) {
    bool isDeclined = false;
    try {
        co_await _cloud->DeleteIncomingRequest(playerID);
        isDeclined = true;
        Say("Friend request from " + playerID + " was declined.");
    } catch (const Cloud::Failure& failure) {
        // The handlers don't rethrow, so one failed answer can't break off the group in the
        // overload for several players.
        Say(fmt::format("Failed to decline request from {}. - {}", playerID, failure.what()));
    } catch (...) {
        Log::Error(fmt::format("[FRIENDS] Unexpected error declining request {}: {}", playerID,
                               Describe(std::current_exception())));
    }
    RefreshRequests();
    co_return isDeclined;
}

// Each single answer rebuilds the requests, and a last rebuild follows when the group is done:
// three IDs lead to four rebuilds.
Task<> CloudFriendService::DeclineRequest(std::vector<std::string> playerIDs) {
    if (playerIDs.empty()) co_return;
    std::vector<Task<bool>> answers;
    for (std::string& playerID : playerIDs)
        answers.push_back(DeclineRequest(std::move(playerID)));
    co_await AllOf(std::move(answers));
    RefreshRequests();
}

// Leaves the friends list alone, so that the callers decide when to rebuild it. Errors become
// false, so one failed removal doesn't end a group.
Task<bool> CloudFriendService::Delete(std::string friendID) {
    try {
        co_await _cloud->DeleteFriend(friendID);
        Say(friendID + " was removed from the friends list.");
        co_return true;
    } catch (const Cloud::Failure& failure) {
        Say(fmt::format("Failed to remove {}. - {}", friendID, failure.what()));
    } catch (...) {
        Log::Error(fmt::format("[FRIENDS] Unexpected error removing friend {}: {}", friendID,
                               Describe(std::current_exception())));
    }
    co_return false;
}

Task<bool> CloudFriendService::RemoveFriend(std::string friendID) {
    const bool isRemoved = co_await Delete(std::move(friendID));
    RefreshFriends();
    co_return isRemoved;
}

Task<> CloudFriendService::RemoveFriend(std::vector<std::string> friendIDs) {
    if (friendIDs.empty()) co_return;
    // Uses Delete and not the single RemoveFriend, so that removing three friends rebuilds the
    // list here once instead of three times.
    std::vector<Task<bool>> removals;
    for (std::string& friendID : friendIDs)
        removals.push_back(Delete(std::move(friendID)));
    co_await AllOf(std::move(removals));
    RefreshFriends();
}

Task<bool> CloudFriendService::BlockUser(std::string playerID) {
    bool isBlocked = false;
    try {
        co_await _cloud->AddBlock(playerID);
        isBlocked = true;
        Say(playerID + " was blocked.");
    } catch (const Cloud::Failure& failure) {
        Say(fmt::format("Failed to block {}. - {}", playerID, failure.what()));
    }
    // A block also hides the player from friends and incoming requests, so rebuilding the blocked
    // list alone would leave those two stale.
    RefreshAll();
    co_return isBlocked;
}

Task<bool> CloudFriendService::UnblockUser(std::string playerID) {
    bool isUnblocked = false;
    try {
        co_await _cloud->DeleteBlock(playerID);
        isUnblocked = true;
        Say(playerID + " was unblocked.");
    } catch (const Cloud::Failure& failure) {
        Say(fmt::format("Failed to unblock {} - {}.", playerID, failure.what()));
    }
    // Whoever is no longer blocked may belong among the friends or requests again, as the filter
    // by blocks lets him through now.
    RefreshAll();
    co_return isUnblocked;
}

// Gives an empty list when there is no external service, or when its GetFriends is still null
// because the search hasn't ended.
Task<std::vector<ExternalUserData>> CloudFriendService::GetNotAddedExternalFriends() {
    std::vector<ExternalUserData> others;
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IExternalFriendService>()) co_return others;
    const auto external = services.Get<IExternalFriendService>();
    if (!external->GetFriends()) co_return others;
    for (const ExternalUserData& each : *external->GetFriends()) {
        // The IDs can be compared because PlatformExternalFriendService stores the cloud's player
        // ID here, not the platform's own.
        if (std::ranges::find(_friends, each.UserData.ID, &UserData::ID) == _friends.end())
            others.push_back(each);
    }
    co_return others;
}

Task<> CloudFriendService::CleanObsoleteData() {
    // Takes its arguments by value, since a coroutine keeps them in its frame: a refresh may
    // replace the member lists while a profile is awaited. It captures nothing, so it doesn't
    // depend on the lambda object either.
    const auto findObsolete = [](Users users, std::string kind) -> Task<std::vector<std::string>> {
        std::vector<std::string> obsolete;
        for (const UserData& user : users) {
            // Whoever can't be read is still there.
            const auto profile = FriendUtils::GetPublicPlayerData(user.ID);
            // The order matters: the result is read only once the reading is known not to have
            // failed. Only a successful reading that yields no profile marks a player as gone.
            if (co_await FailureOf(profile) || profile.Result()) continue;
            Say(fmt::format("{} ID: {} is obsolete - removing it.", kind, user.ID));
            obsolete.push_back(user.ID);
        }
        co_return obsolete;
    };
    // News may change the lists meanwhile.
    const Users friends = _friends;
    // Reads the member and not FriendRequests(), so requests are looked through even while the
    // player has them turned off. Both searches end before anything is declined or removed.
    std::vector<std::string> requests = co_await findObsolete(_friendRequests, "Request");
    std::vector<std::string> gone = co_await findObsolete(friends, "Friend");
    co_await DeclineRequest(std::move(requests));
    co_await RemoveFriend(std::move(gone));
}

}  // namespace Orvane::Friends
