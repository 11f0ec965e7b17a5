#pragma once

#include <string>

#include "engine/scene/Component.h"

namespace Orvane {

/// Opens a web page: in the browser, or over the game.
class WebLinkOpener final : public Engine::Component {
public:
    void OpenWebLink();

private:
    std::string _webLink;
    bool _openInWebView = false;
    std::string _titleKey;  // of what is shown over the game

    BOOST_DESCRIBE_CLASS(WebLinkOpener, (Component), (OpenWebLink), (),
                         (_webLink, _openInWebView, _titleKey))
};

}  // namespace Orvane
