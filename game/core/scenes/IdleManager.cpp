/*
 * Measures how long the application was without focus, and restarts the game when that reaches a
 * limit. OnFocusChanged notes the time when focus is lost and compares it on return.
 * EnableIdleReset chooses which of two limits the next return is held against.
 */
#include "game/core/scenes/IdleManager.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/scene/Application.h"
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

// He may have left while the game was loading.
void IdleManager::AwakeSingleton() {
    // The absence then counts from this moment, not from when he really left.
    if (Engine::Application::IsLeft()) OnFocusChanged(false);
}

void IdleManager::OnFocusChanged(bool hasFocus) {
    Info(fmt::format("[IdleManager] OnApplicationFocus: {}", hasFocus));
    const DateTime now = DateTime::UtcNow();
    if (!hasFocus) {
        // A second loss without a return in between starts the count anew.
        _quitTime = now;
        Info("[IdleManager] Application lost focus at: " + now.ToIso());
        return;
    }
    Info("[IdleManager] Application regained focus at: " + now.ToIso());
    Info("[IdleManager] QuitTime: " + (_quitTime ? _quitTime->ToIso() : "null"));
    // Time and flag are both taken and reset at each return, so an absence is measured once and
    // the other limit holds for one return only. The flag is used up even when no loss was noted.
    const auto left = std::exchange(_quitTime, std::nullopt);
    const double limit = std::exchange(_resetDisabled, false) ? K::IDLE_TIME_WHEN_RESET_DISABLED
                                                              : K::IDLE_TIME_BEFORE_RESET;
    if (left) {
        const double seconds = (now - *left).TotalSeconds();
        Info(fmt::format("[IdleManager] TotalSeconds: {:.2f}", seconds));
        seconds >= limit ? RestartApp() : Info("[IdleManager] No Restart");
    }
    Info("[IdleManager] _quitTime = null");
}

}  // namespace Orvane
