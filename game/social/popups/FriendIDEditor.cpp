#include "game/social/popups/FriendIDEditor.h"

#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/social/popups/SocialEvents.h"

namespace Orvane::Friends {

REGISTER_COMPONENT(FriendIDEditor);

void FriendIDEditor::OnStarted() {
    _idInput->Changed.Add(*this, &FriendIDEditor::HearInput);
    _validateButton->SetInteractable(!_idInput->Text().empty());
    _validateButton->Clicked.Add(
        *this, [this] { _friendRequestSender->SendFriendRequest(_idInput->Text()); });
    _requestMessage->SetActive(false);
    EventBus<AddFriendPopupRequested>::Register(*this, [this] { Begin(); });
}

void FriendIDEditor::Begin() {
    _friendRequestSender->DropAnswer();
    _idInput->SetText("");
    _validateButton->SetInteractable(false);
}

void FriendIDEditor::HearInput(std::string input) {
    // The last answer was about another ID.
    _requestMessage->SetActive(false);
    _validateButton->SetInteractable(!input.empty() && !_friendRequestSender->IsSending());
}

}  // namespace Orvane::Friends
