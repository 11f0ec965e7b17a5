#pragma once

#include <optional>

#include "engine/base/DateTime.h"
#include "game/core/utils/Singleton.h"

namespace Orvane {

/// Starts the game anew when the player comes back after a while: what it shows may be out of date.
class IdleManager : public Utils::Singleton<IdleManager> {
public:
    /// Off, the player may stay away longer, this time: he watches an advertisement.
    void EnableIdleReset(bool isEnabled);
    void RestartApp();
    void OnFocusChanged(bool hasFocus) override;

private:
    void AwakeSingleton() override;

    std::optional<Engine::DateTime> _quitTime;  // UTC
    bool _resetDisabled = false;

    BOOST_DESCRIBE_CLASS(IdleManager, (Utils::Singleton<IdleManager>), (RestartApp), (), ())
};

}  // namespace Orvane
