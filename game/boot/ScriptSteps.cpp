// Steps by which a script brings about what the start of the game must cope with.

#include "engine/base/Log.h"
#include "engine/base/Preferences.h"
#include "engine/cloud/Backend.h"
#include "engine/device/Device.h"
#include "engine/scene/Script.h"
#include "game/core/service/Reboot.h"
#include "game/core/service/ServiceLocator.h"
#include "game/gamestate/IGameStateService.h"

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

// For tools/crash_trial.py, which ends the process at any moment.
Task<> SaveForEver(Script::Words) {
    const auto service =
        Service::ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    GameStateSystem::GameState& state = service->State();
    const Engine::Cloud::Backend& cloud = Engine::Cloud::Backend::Current();
    if (!cloud.Accounts->IsSignedIn()) co_await cloud.Accounts->SignInAnonymously();
    co_await cloud.PlayerData->LoadAll(Engine::Cloud::Access::Private);
    for (int i = 0;; ++i) {
        // Of another length each time.
        state.LocalData->LastAutoOpenedLinkDates.Set("Trial", std::string(i * 37 % 3000, 'x'));
        state.LocalData->SetDirty();
        state.Player->DaysStreak = i;
        state.Player->SetDirty();
        Engine::Preferences::Shared().Set("TRIAL", i);
        Engine::Preferences::Shared().Flush();
        co_await cloud.PlayerData->Save({{"Trial", std::to_string(i)}},
                                        Engine::Cloud::Access::Private);
    }
}

[[maybe_unused]] const bool areAdded =
    Script::AddStep("network", "network on|off", &SetNetwork) &&
    Script::AddStep("restart", "restart", &Restart) &&
    Script::AddStep("save-for-ever", "save-for-ever", &SaveForEver);

}  // namespace
}  // namespace Orvane
