#pragma once

#include <string>

#include "engine/base/Signal.h"
#include "engine/base/Task.h"

/// Signs the player in to the cloud: with his account of the device's games platform where he has
/// one, else without a name. Who is signed in, the cloud itself knows.
namespace Orvane::AuthSystem {

/// Whether the player is found again by the account that the device's user has on the games
/// platform. That one may belong to another game.
bool IsTiedToPlatform();

/// After an attempt that went through, even if it left nobody signed in.
Engine::Signal<>& OnAuthenticated();

/// True when somebody is signed in at the end. At an initial sign-in the platform's account chooses
/// the player, who is asked where the device has another one; otherwise it is linked to the one who
/// is signed in. Fails when the cloud can't be reached.
Engine::Task<bool> TryAuth(bool initialLogin);
/// False when the platform let nobody in.
Engine::Task<bool> LoginGamesPlatform(bool initialLogin);

// Refusals are logged. Ask the cloud who is signed in afterwards.
Engine::Task<> SignInWithGamesPlatformAsync(std::string authCode);
Engine::Task<> LinkWithGamesPlatformAsync(std::string authCode, bool forceLink);
Engine::Task<> UnlinkGamesPlatformAsync();

}  // namespace Orvane::AuthSystem
