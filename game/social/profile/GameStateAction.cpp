/*
 * Lets buttons save the profile, clear the preferences or delete the player. Reset raises
 * OnResetBegun, awaits PlayerDeletion and raises OnResetFailed on a failure; a success raises
 * nothing further here.
 */
#include "game/social/profile/GameStateAction.h"

#include "engine/base/Join.h"
#include "engine/base/Preferences.h"
#include "engine/scene/Register.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/saving/PlayerDeletion.h"

namespace Orvane {

REGISTER_COMPONENT(GameStateAction);

using GameStateSystem::IGameStateService;

void GameStateAction::SaveProfile() {
    Service::ServiceLocator::Current().Need<IGameStateService>()->PlayerSave().Forget(
        "saving the profile");
}

void GameStateAction::ResetPlayerPrefs() {
    Engine::Preferences::Shared().DeleteAll();
}

void GameStateAction::ResetProfile() {
    if (!_isResetting) Reset().Forget("deleting the profile");
}

Engine::Task<> GameStateAction::Reset() {
    // Set before the event, so that a listener that calls ResetProfile again starts no second
    // deletion.
    _isResetting = true;
    OnResetBegun.Raise();
    const std::exception_ptr failure =
        co_await Engine::FailureOf(GameStateSystem::PlayerDeletion::Begin());
    // Cleared after a failure too, so that the player can try again.
    _isResetting = false;
    if (!failure) co_return;
    Debugger::OrvaneLogger::Log("<b><color=red>[AUTH] Failed to delete account during reset: " +
                                Engine::Describe(failure) + "</color></b>");
    if (IsAlive()) OnResetFailed.Raise();
}

}  // namespace Orvane
