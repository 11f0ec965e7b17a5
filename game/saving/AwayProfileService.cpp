/*
 * Serves the player's records from this device while nobody is signed in. On registering it takes
 * up the values the cloud still lacks and then the backup, from which LoadStored answers. Its
 * Write never sends anything; CloudProfileService sends the shared file at its next start.
 */
#include "game/saving/AwayProfileService.h"

#include "engine/base/Log.h"
#include "engine/scene/Application.h"
#include "game/saving/CloudProfileService.h"
#include "game/saving/GameStateBackup.h"

namespace Orvane::GameStateSystem {

using namespace Engine;

AwayProfileService::AwayProfileService()
    : GatheringProfileService(CloudProfileService::UnsentFile()) {}

Task<> AwayProfileService::OnRegistered() {
    // Brings back the mark along with the values. Without one, SendLeftovers would throw away what
    // gathers here.
    Waiting() = ReadFile();
    try {
        _backup = LocalSave::LoadGameStateBackup().value_or(decltype(_backup)());
    } catch (...) {
        // A backup that can't be read stays empty, which makes the service hold back all saves.
        Log::Exception("reading the backup");
    }
    // A new player's records must never reach the one in the cloud.
    HoldsBack = _backup.IsEmpty() || Waiting().Mark.empty();
    Application::Quitting().Add(*this, [this] { Application::FinishBeforeExit(ForceSave()); });
    co_return;
}

Task<> AwayProfileService::OnUnregistered() {
    return HandOver();
}

Task<> AwayProfileService::SaveAll(ProfileValues own, ProfileValues shown) {
    // The save is dropped, yet the caller gets no error.
    if (HoldsBack) return {};
    return GatheringProfileService::SaveAll(std::move(own), std::move(shown));
}

Task<> AwayProfileService::DeleteAllData() {
    Close();
    return Kept();
}

Task<std::optional<std::string>> AwayProfileService::LoadStored(std::string key, bool) {
    const std::string* stored = _backup.Find(key);
    co_return stored ? std::optional(*stored) : std::nullopt;
}

Task<std::optional<std::string>> AwayProfileService::LoadPublicText(std::string, std::string) {
    co_return std::nullopt;
}

}  // namespace Orvane::GameStateSystem
