#pragma once

#include "engine/base/Signal.h"
#include "game/services/notifications/IMobileNotificationsService.h"
#include "game/services/notifications/MobileNotificationsTracker.h"

namespace Orvane {

/// What all kinds have in common: the player's switch. It counts from the next save of the local
/// settings; switching off cancels all, and switching on brings none back.
class MobileNotificationsService : public IMobileNotificationsService, public Engine::Owner {
public:
    Engine::Task<> OnUnregistered() override;

protected:
    void Setup();
    bool AreEnabled() const { return _notificationsEnabled; }

    MobileNotificationsTracker _tracker;

private:
    void ToggleNotifications();

    bool _notificationsEnabled = true;
    Engine::Subscription _saved;
};

}  // namespace Orvane
