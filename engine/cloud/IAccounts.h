#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Task.h"

namespace Engine::Cloud {

/// Who plays. A process starts signed out, even on a device that was signed in before.
class IAccounts : public Counted {
public:
    /// Succeeds without a network too. Again after a restart of the game within the process; the
    /// session then stays.
    virtual Task<> Initialise(std::string environment) = 0;

    // Answer at once. The texts are empty while nobody is signed in.
    virtual bool IsInitialised() const = 0;
    /// No longer once a call was refused because the player is gone: another device has deleted
    /// him.
    virtual bool IsSignedIn() const = 0;
    virtual std::string PlayerId() const = 0;
    virtual std::string PlayerName() const = 0;
    /// The ID of the games platform's user whose account is linked to the player. Empty without a
    /// link.
    virtual std::string PlatformUser() const = 0;

    /// Always the same player on this device, until SignOut clears the credentials.
    virtual Task<> SignInAnonymously() = 0;
    /// The player to whom this account of the games platform is linked. If there is none, it is
    /// linked to the device's player, or to a new one. The code is the platform's. Only a success
    /// spends it. From now on he is the device's player, unless that would leave one behind.
    virtual Task<> SignInWithPlatform(std::string code) = 0;
    /// The platform gave another player than the device's, whom nobody could reach any more. Ask
    /// before KeepOnDevice; an anonymous sign-in returns to the device's player.
    virtual bool LeavesPlayerBehind() const = 0;
    /// The signed-in player becomes the device's, whoever was that before.
    virtual Task<> KeepOnDevice() = 0;
    /// Takes the link away from another player only if `isForced`.
    virtual Task<> LinkPlatform(std::string code, bool isForced) = 0;
    virtual Task<> UnlinkPlatform() = 0;

    /// May be empty.
    virtual Task<std::string> StoredPlayerName() = 0;
    /// Gives the name as it was stored.
    virtual Task<std::string> UpdatePlayerName(std::string name) = 0;
    /// With all that the player stored, and signs out.
    virtual Task<> DeleteAccount() = 0;
    virtual Task<> SignOut(bool clearsCredentials) = 0;

    /// After each sign-in.
    Signal<> SignedIn;
};

}  // namespace Engine::Cloud
