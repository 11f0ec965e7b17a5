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

    BOOST_DESCRIBE_CLASS(WebLinkOpener, (Component), (OpenWebLink), (), (_webLink, _openInWebView))
};

}  // namespace Orvane
