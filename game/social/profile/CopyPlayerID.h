#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Label.h"

namespace Orvane {

/// The player's own ID, which others need to ask him. For a moment it says that it was copied.
class CopyPlayerID final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"PlayerID"};

    void OnStarted() override;
    void CopyToClipboard();

private:
    Engine::Task<> ShowCopied();
    void ShowID();

    Engine::Ref<Engine::Label> _playerID;  // shortened: nobody reads it out
    float _copiedTextDuration = 5;         // s
    int _copies = 0;                       // that it still tells of

    BOOST_DESCRIBE_CLASS(CopyPlayerID, (Component), (CopyToClipboard), (),
                         (_playerID, _copiedTextDuration))
};

}  // namespace Orvane
