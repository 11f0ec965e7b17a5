#include "game/core/scenes/IdleManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/core/constants/K.h"
#include "game/core/service/Reboot.h"

namespace Orvane {

using Engine::DateTime;
using Engine::Log::Info;

REGISTER_COMPONENT(IdleManager);

void IdleManager::EnableIdleReset(bool isEnabled) {
    _resetDisabled = !isEnabled;
    Info(fmt::format("[IdleManager] EnableIdleReset: {}", isEnabled));
}

void IdleManager::RestartApp() {
    Service::Reboot(Service::PendingSaves::Flush).Forget("the restart after an absence");
}

void IdleManager::OnFocusChanged(bool hasFocus) {
    if (!hasFocus) {
        _quitTime = DateTime::UtcNow();
        Info("[IdleManager] Application lost focus at: " + _quitTime->ToIso());
        return;
    }
    const auto left = std::exchange(_quitTime, std::nullopt);
    const double limit = std::exchange(_resetDisabled, false) ? K::IDLE_TIME_WHEN_RESET_DISABLED
                                                              : K::IDLE_TIME_BEFORE_RESET;
    if (!left) return;
    const double seconds = (DateTime::UtcNow() - *left).TotalSeconds();
    const bool restarts = seconds >= limit;
    Info(fmt::format("[IdleManager] Back after {:.2f} s. {}", seconds,
                     restarts ? "The game restarts." : "No Restart"));
    if (restarts) RestartApp();
}

}  // namespace Orvane
