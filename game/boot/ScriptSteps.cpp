// Steps by which a script brings about what the start of the game must cope with.

#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/core/service/Reboot.h"

namespace Orvane {
namespace {

using Engine::Script;
using Engine::Task;

Task<> SetNetwork(Script::Words words) {
    const bool isThere = words.at(0) == "on";
    Engine::Device::Current().Network = isThere ? Engine::Network::Local : Engine::Network::None;
    co_return;
}

Task<> Restart(Script::Words) {
    return Service::Reboot(Service::PendingSaves::Flush);
}

[[maybe_unused]] const bool areBootStepsAdded =
    Script::AddStep("network", "network on|off", &SetNetwork) &&
    Script::AddStep("restart", "restart", &Restart);

}  // namespace
}  // namespace Orvane
