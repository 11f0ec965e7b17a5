#pragma once

#include "game/saving/GatheringProfileService.h"

namespace Orvane::GameStateSystem {

/// The player's records as this device knows them, while nobody is signed in: from their backup and
/// from what the cloud has not got yet. What he saves waits beside it for the next start with a
/// sign-in.
class AwayProfileService : public GatheringProfileService {
public:
    AwayProfileService();

    Engine::Task<> SaveAll(ProfileValues own, ProfileValues shown) override;
    Engine::Task<> DeleteAllData() override;
    bool SetAside(const std::string&) override { return false; }
    Engine::Task<> OnRegistered() override;
    Engine::Task<> OnUnregistered() override;

protected:
    Engine::Task<bool> Write(WaitingValues) override { co_return false; }
    Engine::Task<std::optional<std::string>> LoadStored(std::string key, bool publicData) override;
    /// Nobody else can be reached.
    Engine::Task<std::optional<std::string>> LoadPublicText(std::string, std::string) override;

private:
    Engine::OrderedMap<std::string, std::string> _backup;
};

}  // namespace Orvane::GameStateSystem
