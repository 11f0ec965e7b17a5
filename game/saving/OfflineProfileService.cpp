/*
 * Keeps each key's value as a JSON file of its own in one folder of the device, so that a profile
 * needs no server. Values gathered by the base class come to Write in batches, and LoadStored
 * reads a single key back. Reading, writing and deleting all go through InOrder. What still waits
 * is saved on quitting and on unregistering; what an earlier run left in the waiting file is taken
 * up again on registering.
 */
#include "game/saving/OfflineProfileService.h"

#include <fmt/format.h>

#include "engine/base/DataFolder.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "game/saving/Keys.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

namespace {

std::filesystem::path Folder() {
    return DataFolder::Path() / Keys::OFFLINE_PROFILE_DIRECTORY;
}

// No key ends like this.
std::filesystem::path WaitingFile() {
    return Folder() / "waiting";
}

}  // namespace

// The base is built before the members, so both paths come from free functions and not from
// _folder.
OfflineProfileService::OfflineProfileService()
    : GatheringProfileService(WaitingFile()), _folder(Folder()) {}

std::filesystem::path OfflineProfileService::FileOf(const std::string& key) const {
    return _folder / (key + ".json");
}

Task<bool> OfflineProfileService::Write(WaitingValues values) {
    co_await Kept();
    // The job has its own copy of the folder and takes over the values, so it uses nothing of this
    // service.
    co_await InOrder([folder = _folder, values = std::move(values)] {
        for (const auto& [key, value] : values.Values)
            Files::Write(folder / (key + ".json"), value.Json);
    });
    co_return true;
}

// The flag is dropped because a file is named by the key alone: public and private data of one key
// would be the same file.
Task<std::optional<std::string>> OfflineProfileService::LoadText(std::string key, bool) {
    return GatheringProfileService::LoadText(std::move(key), false);
}

// A missing file gives nullopt, which callers can tell from a file that is there but empty.
Task<std::optional<std::string>> OfflineProfileService::LoadStored(std::string key, bool) {
    const auto stored = co_await InOrder([file = FileOf(key)]() -> std::optional<std::string> {
        if (!Files::Exists(file)) return std::nullopt;
        return Files::Read(file);
    });
    if (!stored) Log::Warning("OfflineProfileService: No data found for key " + key);
    co_return stored;
}

Task<std::optional<std::string>> OfflineProfileService::LoadPublicText(std::string key,
                                                                       std::string) {
    return LoadText(std::move(key), true);
}

bool OfflineProfileService::SetAside(const std::string& key) {
    Log::Exception("reading the profile");
    Log::Warning("OfflineProfileService: what can't be read is kept as " +
                 Files::SetAside(FileOf(key)).string());
    // True lets the caller put a new record under this key, so the old file has to be moved away
    // before.
    return true;
}

Task<> OfflineProfileService::DeleteAllData() {
    Close();
    co_await InOrder([folder = _folder] { Files::DeleteFolder(folder); });
}

Task<> OfflineProfileService::OnRegistered() {
    Log::Info("OfflineProfileService registered");
    Application::Quitting().Add(*this, [this] { Application::FinishBeforeExit(ForceSave()); });
    Files::CreateFolder(_folder);
    // What a stop has left half done. Whoever loads already sees it.
    Waiting() = ReadFile();
    // Not awaited, so that registering doesn't wait for the files.
    if (!Waiting().Values.IsEmpty()) ForceSave().Forget("finishing the last save");
    co_return;
}

Task<> OfflineProfileService::OnUnregistered() {
    // Awaited, unlike the save on registering: the service mustn't go while values still wait.
    co_await ForceSave();
    Log::Info("OfflineProfileService unregistered");
}

}  // namespace Orvane::GameStateSystem
