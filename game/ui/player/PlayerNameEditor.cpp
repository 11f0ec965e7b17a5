/*
 * Swaps the name's label for an input field and back, and stores what was typed. The edit button
 * begins it, and the field's Ended event closes the field first and only then decides whether
 * there is anything to save.
 */
#include "game/ui/player/PlayerNameEditor.h"

#include <algorithm>
#include <boost/algorithm/string/erase.hpp>

#include "engine/base/Characters.h"
#include "engine/base/Utf8.h"
#include "engine/scene/Register.h"
#include "game/core/text/PlainName.h"
#include "game/records/Edit.h"
#include "game/records/PlayerData.h"
#include "game/ui/text/EditInPlace.h"

namespace Orvane {

REGISTER_COMPONENT(PlayerNameEditor);

void PlayerNameEditor::OnStarted() {
    // Without the field or the label no handler is attached, and the methods below rely on both.
    if (!_playerNameInput || !_playerNameText) return;
    _playerNameInput->GetObject().SetActive(false);
    _playerNameInput->Ended.Add(*this, &PlayerNameEditor::FinishEditingPlayerName);
    _playerNameInput->Changed.Add(*this, &PlayerNameEditor::EnableValidateButton);
    if (_editButton) _editButton->Clicked.Add(*this, &PlayerNameEditor::StartEditingPlayerName);
    if (_validateButton) _validateButton->SetInteractable(false);
}

void PlayerNameEditor::EnableValidateButton(std::string input) {
    if (_validateButton) _validateButton->SetInteractable(!input.empty());
}

void PlayerNameEditor::StartEditingPlayerName() {
    // What is shown has invisible letters, and so have stored names that were filled in from there.
    const std::string name = boost::algorithm::erase_all_copy(Record<PlayerData>().Name, "\u200B");
    // One that was given elsewhere may be longer, and none of it is lost.
    const auto length = static_cast<std::int32_t>(Engine::CountUnits(name));
    // With a limit of 12, a stored name of 15 units raises it to 15, while one of 8 leaves it at
    // 12. It is set before the text goes in, so that an older, lower limit cannot cut the name.
    _playerNameInput->CharacterLimit = std::max(_longestName, length);
    EditInPlace::Begin(*_playerNameText, *_playerNameInput);
    _playerNameInput->SetText(name);
}

void PlayerNameEditor::FinishEditingPlayerName(std::string newName) {
    CancelEditingPlayerName();
    const std::string_view typed = Engine::Trim(newName);
    // Both sides are trimmed, so "Ann " typed over "Ann" counts as no change and the record is not
    // edited.
    if (typed.empty() || typed == Engine::Trim(Record<PlayerData>().Name)) return;
    Edit<PlayerData>()->Name = typed;
    // The record keeps the trimmed name, while the label gets what PlainName makes of it.
    _playerNameText->SetText(PlainName(typed));
}

void PlayerNameEditor::CancelEditingPlayerName() {
    EditInPlace::End(*_playerNameText, *_playerNameInput);
}

}  // namespace Orvane
