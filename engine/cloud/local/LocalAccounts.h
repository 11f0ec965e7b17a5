/*
 * Signs players in and out against the shared LocalStore. Who is signed in is not kept here but
 * read from the store's Session, so everything that holds the same store gets the same answer.
 * Methods that bring a platform code work with the PlatformCodes handed in beside the store.
 */
#pragma once

#include <filesystem>

#include "engine/cloud/IAccounts.h"
#include "engine/cloud/local/LocalStore.h"
#include "engine/cloud/local/PlatformCodes.h"

namespace Engine::Cloud {

/// The player's folder holds a random token: who has it is that player.
class LocalAccounts : public IAccounts {
public:
    LocalAccounts(Share<LocalStore> store, Share<PlatformCodes> codes,
                  std::filesystem::path credentials)
        : _store(std::move(store)),
          _codes(std::move(codes)),
          _credentials(std::move(credentials)) {}

    Task<> Initialise(std::string environment) override;
    bool IsInitialised() const override { return _isInitialised; }
    // An ended session may still lie in the store, so it has to be there and not have ended.
    bool IsSignedIn() const override { return _store->Session && !_store->Session->HasEnded; }
    std::string PlayerId() const override;
    std::string PlayerName() const override;
    std::string PlatformUser() const override;

    Task<> SignInAnonymously() override;
    Task<> SignInWithPlatform(std::string code) override;
    // Asks IsSignedIn first, since Session may be null; with nobody signed in the answer is false.
    bool LeavesPlayerBehind() const override {
        return IsSignedIn() && _store->Session->LeavesPlayerBehind;
    }
    Task<> KeepOnDevice() override;
    Task<> LinkPlatform(std::string code, bool isForced) override;
    Task<> UnlinkPlatform() override;
    Task<std::string> StoredPlayerName() override;
    Task<std::string> UpdatePlayerName(std::string name) override;
    Task<> DeleteAccount() override;
    Task<> SignOut(bool clearsCredentials) override;

private:
    void Begin(std::shared_ptr<Session> session);
    void Leave(const std::shared_ptr<Session>& session);

    Share<LocalStore> _store;
    Share<PlatformCodes> _codes;
    std::filesystem::path _credentials;
    bool _isInitialised = false;
};

}  // namespace Engine::Cloud
