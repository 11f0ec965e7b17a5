/*
 * Keeps the player's records as JSON files in one folder, named after their keys. Saving and
 * loading both find their file through FileOf, which also makes sure that the folder is there. A
 * key without a file loads as nullopt, which tells the caller to start a fresh record.
 */
#include "game/gamestate/OfflineProfileService.h"

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "game/core/constants/Keys.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

namespace {

// Creates the folder at each use, so a save works even right after DeleteAllData has removed it.
std::filesystem::path Folder() {
    const std::filesystem::path folder = DataFolder::Path() / Keys::OFFLINE_PROFILE_DIRECTORY;
    Files::CreateFolder(folder);
    return folder;
}

std::filesystem::path FileOf(const std::string& key) {
    return Folder() / (key + ".json");
}

// An error during the check is logged and counts as no file, so it doesn't reach the caller of
// LoadText.
bool HasFile(const std::string& key) {
    try {
        if (Files::Exists(FileOf(key))) return true;
        Log::Warning("OfflineProfileService: No data found for key " + key);
    } catch (const std::exception& problem) {
        Log::Error(
            fmt::format("OfflineProfileService: Error checking file existence for key {}: {}", key,
                        problem.what()));
    }
    return false;
}

}  // namespace

Task<> OfflineProfileService::SaveData(ProfileValues data, bool, bool) {
    for (const auto& [key, value] : data)
        Files::Write(FileOf(key), value.ToJson());
    co_return;
}

Task<std::optional<std::string>> OfflineProfileService::LoadText(std::string key, bool) {
    if (!HasFile(key)) co_return std::nullopt;
    co_return Files::Read(FileOf(key));
}

Task<std::optional<std::string>> OfflineProfileService::LoadPublicText(std::string key,
                                                                       std::string) {
    return LoadText(std::move(key), true);
}

// Belongs inside a catch block, since it logs the exception being handled. True tells the caller
// to go on with a fresh record, as the unreadable file is out of the way.
bool OfflineProfileService::SetAside(const std::string& key) {
    Log::Exception("reading the profile");
    Log::Warning("OfflineProfileService: what can't be read is kept as " +
                 Files::SetAside(FileOf(key)).string());
    return true;
}

Task<> OfflineProfileService::DeleteAllData() {
    Files::DeleteFolder(Folder());
    co_return;
}

Task<> OfflineProfileService::OnRegistered() {
    Log::Info("OfflineProfileService registered");
    co_return;
}

Task<> OfflineProfileService::OnUnregistered() {
    Log::Info("OfflineProfileService unregistered");
    co_return;
}

}  // namespace Orvane::GameStateSystem
