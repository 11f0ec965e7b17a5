#include "game/ui/player/PlayerNameEditor.h"

#include "engine/base/Utf8.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"
#include "game/ui/text/EditInPlace.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(PlayerNameEditor);

std::string_view WithoutOuterBlanks(std::string_view text) {
    constexpr std::string_view Blanks = " \t\r\n";
    const std::size_t first = text.find_first_not_of(Blanks);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(Blanks) - first + 1);
}

}  // namespace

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
    const std::string name(Engine::CutToUnits(WithoutOuterBlanks(newName), _longestName));
    if (!name.empty()) {
        const auto service =
            Service::ServiceLocator::Current().Need<GameStateSystem::IGameStateService>();
        Change(*service->State().Player, [&](auto& player) { player.Name = name; });
        _playerNameText->SetText(name);
    }
    CancelEditingPlayerName();
}

void PlayerNameEditor::CancelEditingPlayerName() {
    EditInPlace::End(*_playerNameText, *_playerNameInput);
}

}  // namespace Orvane
