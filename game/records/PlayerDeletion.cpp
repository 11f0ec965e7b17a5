#include "game/records/PlayerDeletion.h"

#include <algorithm>

#include "engine/base/Background.h"
#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/cloud/Backend.h"
#include "engine/cloud/Failure.h"
#include "engine/cloud/ILocalNotifications.h"
#include "game/core/service/Reboot.h"
#include "game/records/Keys.h"
#include "game/records/onboarding/OnboardingUtils.h"

namespace Orvane::GameStateSystem::PlayerDeletion {

using namespace Engine;

namespace {

// How far it has come, in a file of its own.
constexpr std::string_view Asked = "asked";          // the cloud may have forgotten him
constexpr std::string_view Forgotten = "forgotten";  // it has

// How the names of all files begin that may tell of him, also of those that were set aside as
// unreadable. The folder may hold others which are none of the game's.
constexpr std::string_view Beginnings[] = {
    Keys::LOCAL_SAVE_FILE_NAME,
    "b.json",  // the backup
    Keys::LOCAL_SAVE_BACKUP_KEY_FILE_NAME,
    Keys::OFFLINE_PROFILE_DIRECTORY,
    "UnsentSaves.json",
    "CloudCredentials",
    "Notifications.json",
    "Preferences.json",
    "Analytics.jsonl",
    "DebugLog.txt",
    "Outbox",
};

std::filesystem::path StateFile() {
    return DataFolder::Path() / "Deletion";
}

std::string State() {
    return Files::Exists(StateFile()) ? Files::Read(StateFile()) : "";
}

bool IsOfPlayer(const std::filesystem::path& file) {
    const std::string name = file.filename().string();
    return std::ranges::any_of(Beginnings, [&](auto each) { return name.starts_with(each); });
}

}  // namespace

Task<> Begin() {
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
    if (State() != Forgotten) return;
    // A write that still waits would bring its file back.
    Background::DeliverFinished(true);
    Preferences::Shared().DeleteAll();
    Preferences::Shared().Flush();
    Cloud::ILocalNotifications::Current()->CancelAll();
    for (const std::filesystem::path& file : Files::List(DataFolder::Path()))
        if (IsOfPlayer(file)) Files::DeleteFolder(file);
    Files::Delete(StateFile());
    Log::Info("The player is deleted. A new one begins.");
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

void Withdraw() {
    if (Files::Exists(StateFile())) Files::Delete(StateFile());
}

}  // namespace Orvane::GameStateSystem::PlayerDeletion
