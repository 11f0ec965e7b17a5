#include "game/ui/player/PlayerNameEditor.h"

#include "engine/base/Utf8.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/PlayerData.h"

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
    ShowInput(true);
    _playerNameInput->SetText(_playerNameText->Text);
    SelectInput().Forget("editing the player's name");
}

Engine::Task<> PlayerNameEditor::SelectInput() {
    co_await Engine::NextFrame();  // the tap that began this would select the button
    if (!IsAlive() || !_playerNameInput) co_return;
    Engine::Selection::Clear();
    _playerNameInput->Activate();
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
    ShowInput(false);
}

void PlayerNameEditor::ShowInput(bool isEditing) {
    _playerNameInput->GetObject().SetActive(isEditing);
    _playerNameText->GetObject().SetActive(!isEditing);
}

}  // namespace Orvane
