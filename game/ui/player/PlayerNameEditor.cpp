#include "game/ui/player/PlayerNameEditor.h"

#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"
#include "game/ui/text/EditInPlace.h"

namespace Orvane {

REGISTER_COMPONENT(PlayerNameEditor);

void PlayerNameEditor::OnStarted() {
    if (!_playerNameInput || !_playerNameText) return;
    _playerNameInput->GetObject().SetActive(false);
    _playerNameInput->CharacterLimit = K::PLAYERNAME_MAX_CHARACTERS;
    _playerNameInput->Ended.Add(*this, &PlayerNameEditor::FinishEditingPlayerName);
    _playerNameInput->Changed.Add(*this, &PlayerNameEditor::EnableValidateButton);
    if (_editButton) _editButton->Clicked.Add(*this, &PlayerNameEditor::StartEditingPlayerName);
    if (_validateButton) _validateButton->SetInteractable(false);
}

void PlayerNameEditor::EnableValidateButton(std::string input) {
    if (_validateButton) _validateButton->SetInteractable(!input.empty());
}

void PlayerNameEditor::StartEditingPlayerName() {
    EditInPlace::Begin(*_playerNameText, *_playerNameInput);
}

void PlayerNameEditor::FinishEditingPlayerName(std::string newName) {
    CancelEditingPlayerName();
    const std::string_view typed = Engine::Trim(newName);
    // A name that was given elsewhere may be longer: left as it is, it isn't cut.
    if (typed.empty() || typed == _playerNameText->Text) return;
    const std::string name(Engine::CutToUnits(typed, _longestName));
    const auto service =
        Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
    Edit(*service->State().Player)->Name = name;
    _playerNameText->SetText(name);
}

void PlayerNameEditor::CancelEditingPlayerName() {
    EditInPlace::End(*_playerNameText, *_playerNameInput);
}

}  // namespace Orvane
