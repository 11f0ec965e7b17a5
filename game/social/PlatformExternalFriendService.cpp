/*
 * Matches friends on the games platform with players of this game. LoadFriends waits for the
 * profile service, publishes the player's own platform ID and pages through the platform's list;
 * Prepare then looks up each friend who isn't cached by that published ID. Results are kept in
 * Preferences, and GetFriends stays null until Prepare has finished. _isUnregistered is checked
 * after waits, so that a service that was taken down stops polling and stores nothing.
 */
#include "game/social/PlatformExternalFriendService.h"

#include <fmt/format.h>

#include "engine/base/Error.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/base/Waits.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/online/IProfileService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Keys.h"
#include "game/social/Keys.h"

namespace Orvane::Friends {

using namespace Engine;
using Cloud::FriendsLoad;
using Cloud::IGamesPlatform;
using Debugger::OrvaneLogger;
using GameStateSystem::IProfileService;

namespace {

constexpr int PageSize = 20;
constexpr std::string_view CacheKey = "SocialIDCorrespondance";

}  // namespace

Task<> PlatformExternalFriendService::OnRegistered() {
    // Registering doesn't wait for the search, which may take many frames or a question to the
    // player.
    LoadFriends().Forget("the platform's friends");
    return {};
}

Task<> PlatformExternalFriendService::OnUnregistered() {
    _isUnregistered = true;
    return {};
}

void PlatformExternalFriendService::OpenExternalProfile(std::string) {
    throw InvalidOperation("the games platform shows no profiles");
}

Task<> PlatformExternalFriendService::LoadFriends() {
    // A start signs in before it has a place for the player's records.
    while (!Service::ServiceLocator::Current().Has<IProfileService>()) {
        co_await NextFrame();
        // Without this the loop would go on polling if the profile service never came.
        if (_isUnregistered) co_return;
    }
    const auto platform = IGamesPlatform::Current();
    // Public: a search sees nothing else.
    Service::ServiceLocator::Current()
        .Get<IProfileService>()
        ->SaveData(std::string(Keys::SOCIAL_ID), platform->UserId(), true)
        .Forget("publishing the platform's ID");

    FriendsLoad answer = co_await platform->LoadFriends(PageSize);
    // Loads again after each consent, since the answer to the question isn't the list itself. A
    // refusal ends the search and leaves _friends unset.
    while (answer == FriendsLoad::ResolutionRequired) {
        if (!co_await platform->AskForFriends()) {
            OrvaneLogger::Log(
                "Error loading friends, player hasn't authorized friends list sharing");
            co_return;
        }
        answer = co_await platform->LoadFriends(PageSize);
    }
    // Noted before the loop overwrites answer, so that the message can tell a failed first page
    // from a failed later one.
    const bool hasMore = answer == FriendsLoad::LoadMore;
    while (answer == FriendsLoad::LoadMore)
        answer = co_await platform->LoadMoreFriends(PageSize);
    if (answer == FriendsLoad::Completed) co_return co_await Prepare();
    OrvaneLogger::Log(
        fmt::format("Error loading {}friends {}", hasMore ? "more " : "", EnumName(answer)));
}

PlatformExternalFriendService::Cache PlatformExternalFriendService::ReadCache() {
    const std::string text = Preferences::Shared().Text(CacheKey);
    if (text.empty()) return {};
    try {
        return FromJson<Cache>(text, std::string(CacheKey));
    } catch (const std::exception& problem) {
        Log::Warning(std::string("The platform's friends are looked for anew: ") + problem.what());
        // An unreadable cache counts as an empty one; the cost is only that each friend is looked
        // up again.
        return {};
    }
}

Task<> PlatformExternalFriendService::Prepare() {
    Cache known = ReadCache();
    for (const std::string& platformID : IGamesPlatform::Current()->Friends()) {
        // One query is made per friend who isn't cached: with 30 friends and 28 of them cached,
        // that makes 2.
        if (known.Find(platformID)) continue;
        const std::string record(Keys::GAME_STATE_PLAYER);
        const std::vector<Cloud::FoundPlayer> found =
            co_await Cloud::Backend::Current().PlayerData->FindPlayers(
                {.Filters = {{.Key = std::string(Keys::SOCIAL_ID), .Value = platformID}},
                 .Keys = {std::string(Keys::SOCIAL_ID), record},
                 .Limit = 1});
        const Cloud::Item* const profile = found.empty() ? nullptr : found[0].Items.Find(record);
        // Whoever wasn't found isn't cached, and so is looked up again next time, when he may have
        // begun to play.
        if (profile) known.Set(platformID, {found[0].PlayerId, profile->Json()});
    }
    if (_isUnregistered) co_return;
    std::vector<ExternalUserData> friends;
    for (const auto& [platformID, player] : known)
        friends.push_back({.UserData = {.ID = player.Item1}, .Name = player.Item2});
    Preferences::Shared().Set(CacheKey, ToJson(known));
    // Set last and in one go, so GetFriends changes from null to the complete list and never shows
    // a part of it.
    _friends = std::move(friends);
}

}  // namespace Orvane::Friends
