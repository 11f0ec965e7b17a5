/*
 * Hands a configured link to the device or to a web view over the game, which also gets a title
 * looked up by its key.
 */
#include "game/menu/settings/WebLinkOpener.h"

#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"
#include "engine/ui/WebView.h"

namespace Orvane {

REGISTER_COMPONENT(WebLinkOpener);

void WebLinkOpener::OpenWebLink() {
    if (_webLink.empty()) return Engine::Log::Warning("WebLinkOpener: No web link set.");
    if (!_openInWebView) return Engine::Device::Current().OpenLink(_webLink);
    Engine::WebView::Open(_webLink, Engine::Localisation::TextOf(_titleKey));
}

}  // namespace Orvane
