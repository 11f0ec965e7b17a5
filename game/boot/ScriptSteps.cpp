// Steps by which a script brings about what the start of the game must cope with.

#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/services/notifications/AndroidNotificationsService.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;

// Only "on" brings the network back; any other word takes it away.
Task<> SetNetwork(Script::Words words) {
    const bool isThere = words.at(0) == "on";
    Engine::Device::Current().Network = isThere ? Engine::Network::Local : Engine::Network::None;
    co_return;
}

Task<> OpenLink(Script::Words words) {
    Engine::Device::Current().LinkOpened.Raise(words.at(0));
    co_return;
}

// The service is looked up by its interface, but the call needs the Android class, hence the cast.
// With another implementation registered the step ends without doing anything.
Task<> SendTestNotification(Script::Words) {
    const auto service = Service::ServiceLocator::Current().Need<IMobileNotificationsService>();
    if (auto* const notifications = dynamic_cast<AndroidNotificationsService*>(service.Get()))
        notifications->SendTestNotification();
    co_return;
}

Task<> Restart(Script::Words) {
    return Service::Reboot(Service::PendingSaves::Flush);
}

// _Exit does not return, so no task has to be given. It skips destructors and atexit handlers,
// which leaves no chance for a last save.
Task<> Die(Script::Words) {
    std::_Exit(0);
}

// The initialiser itself adds the steps, as the program's static objects are set up. Because of
// the &&, a step is added only if the one before it gave true.
[[maybe_unused]] const bool areBootStepsAdded =
    Script::AddStep("network", "network on|off", &SetNetwork) &&
    Script::AddStep("open-link", "open-link URL (while the game runs; see --link)", &OpenLink) &&
    Script::AddStep("test-notification", "test-notification (in five seconds)",
                    &SendTestNotification) &&
    Script::AddStep("restart", "restart", &Restart) &&
    Script::AddStep("die", "die (at once, and nothing more is saved)", &Die);

}  // namespace
}  // namespace Orvane
