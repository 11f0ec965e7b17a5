#include "game/saving/PlayerDeletion.h"

#include <algorithm>

#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/Failure.h"
#include "engine/cloud/ILocalNotifications.h"
#include "game/core/online/Undisturbed.h"
#include "game/core/service/Reboot.h"
#include "game/records/onboarding/OnboardingUtils.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/GameStateBackup.h"
#include "game/saving/Keys.h"
#include "game/saving/StoredRecord.h"

namespace Orvane::GameStateSystem::PlayerDeletion {

using namespace Engine;

namespace {

// How far it has come, in a file of its own.
constexpr std::string_view Asked = "asked";          // the cloud may have forgotten him
constexpr std::string_view Forgotten = "forgotten";  // it has
constexpr std::string_view Replaced = "replaced";    // it knows him, but somebody else plays here

// How the names of all files begin that may tell of him, also of those that were set aside as
// unreadable. The folder may hold others which are none of the game's.
constexpr std::string_view Beginnings[] = {
    Keys::LOCAL_SAVE_FILE_NAME,
    Keys::OFFLINE_PROFILE_DIRECTORY,
    "Notifications.json",
    "Preferences.json",
    "Analytics.jsonl",
    "DebugLog.txt",
    "Outbox",
};

constexpr std::string_view Credentials = "CloudCredentials";  // as the cloud names them

// The same, of those that may hold what the cloud has not got, or lead to a game there.
constexpr std::string_view BeginningsOfSaves[] = {
    "b.json",  // the backup
    Keys::LOCAL_SAVE_BACKUP_KEY_FILE_NAME,
    "UnsentSaves.json",
    Credentials,
};

std::filesystem::path StateFile() {
    return DataFolder::Path() / "Deletion";
}

std::string State() {
    return Files::Exists(StateFile()) ? Files::Read(StateFile()) : "";
}

bool BeginsLike(const std::filesystem::path& file, std::span<const std::string_view> names) {
    const std::string name = file.filename().string();
    return std::ranges::any_of(names, [&](auto each) { return name.starts_with(each); });
}

std::optional<std::string> OwnerOfUnsentSaves() {
    const std::filesystem::path file = CloudProfileService::UnsentFile();
    if (!Files::Exists(file)) return std::nullopt;
    const auto unsent = FromJson<WaitingValues>(Files::Read(file), file.string());
    return unsent.Values.IsEmpty() ? std::nullopt : std::optional(unsent.Player);
}

/// The IDs of the players whose saves lie on this device. An empty one may be anybody's.
std::vector<std::string> OwnersOfSaves() {
    std::vector<std::string> owners;
    for (const auto ownerOf : {&LocalSave::OwnerOfGameStateBackup, &OwnerOfUnsentSaves}) {
        try {
            if (const auto owner = ownerOf()) owners.push_back(*owner);
        } catch (...) {
            Log::Exception("looking whose saves lie on this device");
            owners.emplace_back();
        }
    }
    return owners;
}

bool HasRecords(const Cloud::Items& items) {
    return std::ranges::any_of(StoredRecord::All(), [&](const StoredRecord& record) {
        return items.Contains(std::string(record.Key));
    });
}

}  // namespace

Task<> Begin() {
    // Saves under way fail once the cloud has forgotten him. He needn't hear that he is signed out.
    const Undisturbed undisturbed;
    const auto accounts = Cloud::Backend::Current().Accounts;
    if (accounts->IsSignedIn()) {
        Files::Write(StateFile(), Asked);
        try {
            co_await accounts->DeleteAccount();
        } catch (...) {
            Withdraw();
            throw;
        }
    } else if (!OnboardingUtils::UsingOffline()) {
        throw InvalidOperation("without a sign-in the cloud can't forget the player");
    }
    Files::Write(StateFile(), Forgotten);
    co_await Service::Reboot(Service::PendingSaves::Drop);
}

void CleanDevice() {
    const std::string state = State();
    if (state != Forgotten && state != Replaced) return;
    // A write that still waits would bring its file back.
    Background::DeliverFinished(true);
    Preferences::Shared().DeleteAll();
    Preferences::Shared().Flush();
    Cloud::ILocalNotifications::Current()->CancelAll();
    for (const std::filesystem::path& file : Files::List(DataFolder::Path()))
        if (BeginsLike(file, Beginnings) ||
            (state == Forgotten && BeginsLike(file, BeginningsOfSaves)))
            Files::DeleteFolder(file);
    Files::Delete(StateFile());
    Log::Info("The last player is gone from this device. A new one begins.");
}

Task<bool> FinishInCloud() {
    if (State() != Asked) co_return false;
    try {
        co_await Cloud::Backend::Current().Accounts->DeleteAccount();
    } catch (const Cloud::Failure& failure) {
        if (failure.HttpStatus() == 0) throw;  // there was no answer
        Log::Error(std::string("The cloud refuses to delete the player: ") + failure.what());
        Withdraw();
        co_return false;
    }
    Files::Write(StateFile(), Forgotten);
    co_return true;
}

Task<bool> FollowToNewGame() {
    const Cloud::Backend& cloud = Cloud::Backend::Current();
    const std::string player = cloud.Accounts->PlayerId();
    if (player.empty()) co_return false;
    const std::vector<std::string> owners = OwnersOfSaves();
    const auto isHis = [&](const std::string& owner) { return owner.empty() || owner == player; };
    if (std::ranges::any_of(owners, isHis)) co_return false;
    if (HasRecords(co_await cloud.PlayerData->LoadAll(Cloud::Access::Private))) co_return false;

    std::string_view state = Forgotten;
    for (const std::string& owner : owners)
        if (HasRecords(co_await cloud.PlayerData->LoadAllOfPlayer(owner))) state = Replaced;
    // The device is nobody's any more: the new player gets his own account when he goes online.
    co_await cloud.Accounts->SignOut(true);
    Files::Write(StateFile(), state);
    co_return true;
}

void Withdraw() {
    if (Files::Exists(StateFile())) Files::Delete(StateFile());
}

bool KnowsPlayer() {
    return Files::Exists(DataFolder::Path() / Credentials);
}

}  // namespace Orvane::GameStateSystem::PlayerDeletion
