/*
 * Gathers changed records in two buffers, one private and one public, and writes them to the cloud
 * store. SaveData fills the buffers and, unless saving is suspended, empties them through
 * ForceSave. Loads go straight to the store and don't look into the buffers. Errors of the store
 * are wrapped in InvalidOperation with the cause attached.
 */
#include "game/gamestate/CloudProfileService.h"

#include "engine/base/DataFolder.h"
#include "engine/base/Error.h"
#include "engine/base/Files.h"
#include "engine/cloud/Backend.h"
#include "game/core/constants/Keys.h"
#include "game/gamestate/onboarding/OnboardingUtils.h"

namespace Orvane::GameStateSystem {

using namespace Engine;
using Cloud::Access;
using Cloud::IPlayerData;

namespace {

IPlayerData& Store() {
    return *Cloud::Backend::Current().PlayerData;
}

Task<> Write(const ProfileValues& data, Access access) {
    if (data.IsEmpty()) return {};
    IPlayerData::Values values;
    for (const auto& [key, value] : data)
        values.Set(key, value.ToJson());
    return Store().Save(std::move(values), access);
}

// Key and load are taken by value because the coroutine outlives its caller's variables. A missing
// item gives nullopt but a failed load throws, so an unreachable cloud isn't mistaken for a player
// without records.
Task<std::optional<std::string>> ReadFrom(Task<Cloud::Items> load, std::string key) {
    try {
        const Cloud::Items items = co_await load;
        const Cloud::Item* item = items.Find(key);
        co_return item ? std::optional(item->Json()) : std::nullopt;
    } catch (...) {
        throw InvalidOperation("Failed to load data for key: " + key, std::current_exception());
    }
}

}  // namespace

Task<> CloudProfileService::SaveData(ProfileValues data, bool publicData, bool) {
    for (const auto& [key, value] : data) {
        _ownData.Set(key, value);
        if (publicData) _publicData.Set(key, value);
    }
    // While suspended, values only pile up, until ForceSave or the first save after the suspension
    // writes them.
    if (!_isSuspended) co_await ForceSave();
}

Task<> CloudProfileService::ForceSave() {
    // Both buffers are emptied before the first wait, so what SaveData adds during the writes is
    // kept for the next one.
    const ProfileValues ownData = std::exchange(_ownData, {});
    const ProfileValues publicData = std::exchange(_publicData, {});
    try {
        co_await Write(publicData, Access::Public);
        co_await Write(ownData, Access::Private);
    } catch (...) {
        throw InvalidOperation("Failed to save data to cloud", std::current_exception());
    }
}

Task<> CloudProfileService::DeleteAllData() {
    try {
        co_await Store().DeleteAll(Access::Public);
        co_await Store().DeleteAll(Access::Private);
    } catch (...) {
        throw InvalidOperation("Failed to delete all data from cloud", std::current_exception());
    }
}

Task<std::optional<std::string>> CloudProfileService::LoadText(std::string key, bool publicData) {
    return ReadFrom(Store().Load({key}, publicData ? Access::Public : Access::Private), key);
}

Task<std::optional<std::string>> CloudProfileService::LoadPublicText(std::string key,
                                                                     std::string playerID) {
    return ReadFrom(Store().LoadOfPlayer(std::move(playerID), {key}), key);
}

Task<> CloudProfileService::OnRegistered() {
    // Checked first, so that the offline files are never deleted without a signed-in player.
    if (!Cloud::Backend::Current().Accounts->IsSignedIn())
        throw InvalidOperation("there is no profile in the cloud without a sign-in");
    if (!OnboardingUtils::UsingOffline())
        Files::DeleteFolder(DataFolder::Path() / Keys::OFFLINE_PROFILE_DIRECTORY);
    co_return;
}

}  // namespace Orvane::GameStateSystem
