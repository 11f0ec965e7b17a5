/*
 * Puts the player's name in an input field and asks for a new one when editing ends. Rename awaits
 * PlayerData::SetName, logs how it went and then fills the field from the record, so a refused
 * name does not stay on show.
 */
#include "game/social/profile/GameStatePlayerNameChanger.h"

#include "engine/base/Join.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/core/debugger/OrvaneLogger.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

namespace Orvane {

REGISTER_COMPONENT(GameStatePlayerNameChanger);

using GameStateSystem::GameState;

void GameStatePlayerNameChanger::OnStarted() {
    if (!Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>()) return;
    if (!_nameInput) _nameInput = GetObject().Get<Engine::InputField>();
    _nameInput->CharacterLimit = K::PLAYERNAME_MAX_CHARACTERS;
    // Filled before Ended is heard, so the first text cannot start a renaming.
    _nameInput->SetText(Record<PlayerData>().Name);
    _nameInput->Ended.Add(*this, &GameStatePlayerNameChanger::OnNameChanged);
}

void GameStatePlayerNameChanger::OnNameChanged(std::string newName) {
    // Leaving the field with the name unchanged asks for nothing.
    if (newName != Record<PlayerData>().Name)
        Rename(std::move(newName)).Forget("changing the player's name");
}

Engine::Task<> GameStatePlayerNameChanger::Rename(std::string newName) {
    // FailureOf hands an exception over as a value, so the field is put right after a failure as
    // well.
    const std::exception_ptr failure =
        co_await Engine::FailureOf(PlayerData::SetName(std::move(newName)));
    if (failure) {
        Engine::Log::Warning("The player's name stays as it was: " + Engine::Describe(failure));
    } else {
        Debugger::OrvaneLogger::Log("The player has a new name.");
    }
    // As it is now, whether or not it was accepted.
    if (IsAlive() && _nameInput) _nameInput->SetText(Record<PlayerData>().Name);
}

}  // namespace Orvane
