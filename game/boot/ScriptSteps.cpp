// Steps by which a script brings about what the start of the game must cope with.

#include "engine/base/Error.h"
#include "engine/base/Reflection.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/boot/online/NoOnlineServices.h"
#include "game/core/service/Reboot.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;

Task<> FailStarts(Script::Words words) {
    auto* cloud = dynamic_cast<NoOnlineServices*>(IOnlineServices::Current().Get());
    if (!cloud) throw Engine::Error("this cloud can't be told to fail");
    cloud->FailingStarts = std::stoi(words.at(0));
    co_return;
}

Task<> SetNetwork(Script::Words words) {
    const bool isThere = words.at(0) == "on";
    Engine::Device::Current().Network = isThere ? Engine::Network::Local : Engine::Network::None;
    co_return;
}

Task<> Restart(Script::Words) {
    return Service::Reboot(Service::PendingSaves::Flush);
}

[[maybe_unused]] const bool areAdded =
    Script::AddStep("fail-starts", "fail-starts COUNT (so many attempts to start fail)",
                    &FailStarts) &&
    Script::AddStep("network", "network on|off", &SetNetwork) &&
    Script::AddStep("restart", "restart", &Restart);

}  // namespace
}  // namespace Orvane
