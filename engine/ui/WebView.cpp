/*
 * Fills a copy of a template under a holder of its own; Close destroys the parent, so
 * OpenInBrowser uses the link first.
 */
#include "engine/ui/WebView.h"

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "engine/scene/Template.h"

namespace Engine {

REGISTER_COMPONENT(WebView);

void WebView::Open(std::string link, const std::string& title) {
    Object& holder = Object::Create("WebView");
    auto& view = Assets::Get<Template>("screens/WebView")->Copy<WebView>(holder);
    view._title->SetText(title);
    view._address->SetText(link);
    // Moved last, because the address label above still reads it.
    view._link = std::move(link);
}

void WebView::Close() {
    GetObject().Parent()->Destroy();
}

void WebView::OpenInBrowser() {
    Device::Current().OpenLink(_link);
    Close();
}

}  // namespace Engine
