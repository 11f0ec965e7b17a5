#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Of a help button: opens one page of the codex over the screen.
class CodexRequester final : public Engine::Component {
public:
    void SetCodexPageID(int id) { _pageID = static_cast<std::uint16_t>(id); }
    void RequestCodexPage();

private:
    std::uint16_t _pageID = 3;

    BOOST_DESCRIBE_CLASS(CodexRequester, (Component), (SetCodexPageID, RequestCodexPage), (),
                         (_pageID))
};

}  // namespace Orvane
