/*
 * Shows the button only where the platform set on it is GAMES_PLATFORM, and there keeps a marker
 * in step with whether the game is tied to a platform account. A press signs in if the marker is
 * off, and then reboots the game.
 */
#include "game/menu/settings/SocialLoginButton.h"

#include <fmt/format.h>

#include "engine/cloud/Backend.h"
#include "engine/cloud/IGamesPlatform.h"
#include "engine/scene/Register.h"
#include "game/boot/auth/AuthSystem.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/Reboot.h"

namespace Orvane {

REGISTER_COMPONENT(SocialLoginButton);

using Debugger::OrvaneLogger;

void SocialLoginButton::OnStarted() {
    constexpr Platforms CurrentPlatform = Platforms::GAMES_PLATFORM;
    GetObject().SetActive(_platform == CurrentPlatform);
    // A hidden button doesn't subscribe, so sign-ins leave its marker as it is.
    if (_platform != CurrentPlatform) return;
    AuthSystem::OnAuthenticated().Add(*this, &SocialLoginButton::UpdateLoggedInState);
    // The sign-in may have happened before this object started, and then no event would come to
    // set the marker.
    UpdateLoggedInState();
}

void SocialLoginButton::UpdateLoggedInState() {
    if (!_loggedInStateObject) return;
    const bool isTied = AuthSystem::IsTiedToPlatform();
    OrvaneLogger::Log(fmt::format(
        "[AUTH] Signed in to the cloud: {}, on the games platform: {}, tied to its account: {}",
        Engine::Cloud::Backend::Current().Accounts->IsSignedIn(),
        Engine::Cloud::IGamesPlatform::Current()->IsAuthenticated(), isTied));
    _loggedInStateObject->SetActive(isTied);
}

void SocialLoginButton::Login() {
    LoginAndRestart().Forget("the sign-in on the games platform");
}

Engine::Task<> SocialLoginButton::LoginAndRestart() {
    // Read before the wait, because OnAuthenticated may switch the marker on meanwhile. Without a
    // marker the player counts as not tied, and the sign-in is tried.
    const bool wasTied = _loggedInStateObject && _loggedInStateObject->IsActive();
    if (!wasTied) co_await AuthSystem::LoginGamesPlatform(false);
    if (!wasTied && AuthSystem::IsTiedToPlatform())
        OrvaneLogger::Log(fmt::format("[AUTH] Social login successful for platform: {}",
                                      Engine::EnumName(Platforms::GAMES_PLATFORM)));
    // Reached whether or not the sign-in tied the game; the check above decides only about the log
    // line.
    co_await Service::Reboot(Service::PendingSaves::Flush);
}

}  // namespace Orvane
