/*
 * Switches an ID between a text to look at and a field to type in, and hands the typed ID to
 * FriendRequestSender. Each AddFriendPopupRequested empties both and drops the last answer, while
 * HearInput decides after a change whether the validate button may be tapped.
 */
#include "game/social/popups/FriendIDEditor.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/social/popups/SocialEvents.h"
#include "game/ui/text/EditInPlace.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendIDEditor);

void FriendIDEditor::OnStarted() {
    _editButton->Clicked.Add(*this, &FriendIDEditor::StartEditing);
    _idInput->Changed.Add(*this, &FriendIDEditor::HearInput);
    _idInput->Ended.Add(*this, &FriendIDEditor::FinishEditing);
    FinishEditing(_idInput->Text());
    _validateButton->SetInteractable(!_idInput->Text().empty());
    _validateButton->Clicked.Add(
        *this, [this] { _friendRequestSender->SendFriendRequest(_idInput->Text()); });
    _requestMessage->SetActive(false);
    EventBus<AddFriendPopupRequested>::Register(*this, [this] { Begin(); });
}

void FriendIDEditor::Begin() {
    // A request still under way must not tell its result in the newly opened popup.
    _friendRequestSender->DropAnswer();
    _idInput->SetText("");
    FinishEditing("");
    _validateButton->SetInteractable(false);
}

void FriendIDEditor::StartEditing() {
    _idHint->SetActive(false);
    _requestMessage->SetActive(false);
    EditInPlace::Begin(*_idText, *_idInput);
}

void FriendIDEditor::FinishEditing(std::string value) {
    _idText->SetText(value);
    _idHint->SetActive(value.empty());
    EditInPlace::End(*_idText, *_idInput);
}

void FriendIDEditor::Paste() {
    _idInput->PasteOver();
    FinishEditing(_idInput->Text());
}

void FriendIDEditor::HearInput(std::string input) {
    // The last answer was about another ID.
    _requestMessage->SetActive(false);
    // A request under way keeps the button off even while typing goes on; the sender turns it on
    // again when the answer comes.
    _validateButton->SetInteractable(!input.empty() && !_friendRequestSender->IsSending());
}

}  // namespace Orvane::Friends
