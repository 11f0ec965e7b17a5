#pragma once

#include "game/core/utils/Singleton.h"

namespace Orvane {

/// Remembers the link that last opened the game.
class ProcessDeepLinksManager : public Utils::Singleton<ProcessDeepLinksManager> {
public:
    std::string DeeplinkURL = "[none]";

protected:
    void AwakeSingleton() override;

private:
    void OnDeepLinkActivated(const std::string& url);

    BOOST_DESCRIBE_CLASS(ProcessDeepLinksManager, (Utils::Singleton<ProcessDeepLinksManager>),
                         (DeeplinkURL), (), ())
};

}  // namespace Orvane
