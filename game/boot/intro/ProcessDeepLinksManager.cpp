/*
 * Stores and logs each link that opens the game, and stays alive across scene loads to catch later
 * ones.
 */
#include "game/boot/intro/ProcessDeepLinksManager.h"

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(ProcessDeepLinksManager);

void ProcessDeepLinksManager::AwakeSingleton() {
    Engine::Device& device = Engine::Device::Current();
    GetObject().SurviveSceneLoads();
    device.LinkOpened.Add(*this, &ProcessDeepLinksManager::OnDeepLinkActivated);
    // The link that started the game came before the listener was added.
    if (!device.StartLink.empty()) OnDeepLinkActivated(device.StartLink);
}

void ProcessDeepLinksManager::OnDeepLinkActivated(const std::string& url) {
    DeeplinkURL = url;
    Engine::Log::Info("Opened with URL : " + url);
}

}  // namespace Orvane
