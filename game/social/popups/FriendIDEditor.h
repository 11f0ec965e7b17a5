#pragma once

#include "engine/ui/InputField.h"
#include "game/social/popups/FriendRequestSender.h"

namespace Orvane::Friends {

/// Takes the ID of somebody whom the player would like to ask.
class FriendIDEditor final : public Engine::Component {
public:
    void OnStarted() override;
    /// Nobody types an ID.
    void Paste() { _idInput->PasteOver(); }

private:
    /// The popup opens: the last ID and its answer are gone.
    void Begin();
    void HearInput(std::string input);

    Engine::Ref<Engine::InputField> _idInput;
    Engine::Ref<TouchButton> _validateButton;
    Engine::Ref<Engine::Object> _requestMessage;
    Engine::Ref<FriendRequestSender> _friendRequestSender;

    BOOST_DESCRIBE_CLASS(FriendIDEditor, (Component), (Paste), (),
                         (_idInput, _validateButton, _requestMessage, _friendRequestSender))
};

}  // namespace Orvane::Friends
