#pragma once

#include <string>

#include "engine/ui/Label.h"

namespace Engine {

/// Shows a web page over everything else until it is closed. A desktop has no part of a browser to
/// lend: the page's address stands there, with a way to the browser.
class WebView final : public Component {
public:
    static void Open(std::string link, const std::string& title);

    void OpenInBrowser();
    void Close();

private:
    Ref<Label> _title;
    Ref<Label> _address;
    std::string _link;

    BOOST_DESCRIBE_CLASS(WebView, (Component), (OpenInBrowser, Close), (), (_title, _address))
};

}  // namespace Engine
