#pragma once

#include "engine/ui/InputField.h"
#include "game/social/popups/FriendRequestSender.h"

namespace Orvane::Friends {

/// Takes the ID of somebody whom the player would like to ask.
class FriendIDEditor final : public Engine::Component {
public:
    void OnStarted() override;
    void StartEditing();
    /// Hardly anybody types an ID.
    void Paste();

private:
    /// The popup opens: the last ID and its answer are gone.
    void Begin();
    void HearInput(std::string input);
    void FinishEditing(std::string value);

    Engine::Ref<Engine::InputField> _idInput;
    Engine::Ref<Engine::Label> _idText;
    Engine::Ref<Engine::Object> _idHint;  // seen in place of an empty text
    Engine::Ref<Engine::Button> _editButton;
    Engine::Ref<TouchButton> _validateButton;
    Engine::Ref<Engine::Object> _requestMessage;
    Engine::Ref<FriendRequestSender> _friendRequestSender;

    BOOST_DESCRIBE_CLASS(FriendIDEditor, (Component), (StartEditing, Paste), (),
                         (_idInput, _idText, _idHint, _editButton, _validateButton, _requestMessage,
                          _friendRequestSender))
};

}  // namespace Orvane::Friends
