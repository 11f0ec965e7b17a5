#pragma once

#include <string>

#include "game/menu/settings/WebLinkOpener.h"

namespace Orvane {

/// Opens the link of its object by itself, once for each date that is announced for it.
class AutoOpenLink final : public Engine::Component {
public:
    void OnCreated() override;
    void OnStarted() override;

private:
    void ProcessAutoOpen();

    std::string _remoteConfigKey;  // where the date is announced
    std::string _localSaveKey;     // under which this device remembers the last one
    Engine::Ref<WebLinkOpener> _webLinkOpener;

    BOOST_DESCRIBE_CLASS(AutoOpenLink, (Component), (), (), (_remoteConfigKey, _localSaveKey))
};

}  // namespace Orvane
