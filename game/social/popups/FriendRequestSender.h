#pragma once

#include "engine/base/Latest.h"
#include "engine/ui/Label.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane::Friends {

/// Sends a request to a player whose ID was typed, and says what came of it.
class FriendRequestSender final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RequestMessage"};

    /// Until the answer is there, the button waits.
    void SendFriendRequest(std::string id);
    bool IsSending() const { return _isSending; }
    /// The answer that is there or still comes is of no interest any more.
    void DropAnswer();

private:
    Engine::Task<> Send(std::string id);
    void Tell(bool isSent);

    Engine::Ref<TouchButton> _validateButton;
    Engine::Ref<Engine::Label> _requestMessage;
    bool _isSending = false;
    Engine::Latest _requests{*this};

    BOOST_DESCRIBE_CLASS(FriendRequestSender, (Component), (SendFriendRequest), (),
                         (_validateButton, _requestMessage))
};

}  // namespace Orvane::Friends
