#pragma once

#include <vector>

#include "game/cards/toasts/InGameNotificationContainer.h"
#include "game/cards/toasts/InGameNotificationDisplayer.h"
#include "game/cards/toasts/InGameNotificationFactory.h"

namespace Orvane::IGNotification {

/// Shows notices where the present screen has a place for them. Without one they wait, and those
/// that were shown wait for the next one. It lives as long as the game.
class InGameNotificationSystem final : public Engine::Component {
public:
    void OnCreated() override;

    /// A boost has one at most.
    void QueueNotification(std::shared_ptr<InGameNotification> notification);

private:
    struct Notice {
        std::shared_ptr<InGameNotification> Notification;
        Engine::Ref<Engine::Object> Shown;  // none while it waits
    };

    void OnPlaceChanged(const NotificationPlaceEvent& event);
    void DisplayNotifications();
    Engine::Task<> RunNotification(std::shared_ptr<InGameNotification> notification,
                                   Engine::Ref<InGameNotificationDisplayer> displayer);
    void End(const std::shared_ptr<InGameNotification>& notification);

    Engine::Ref<InGameNotificationFactory> _factory;
    Engine::Ref<InGameNotificationContainer> _container;
    std::vector<Notice> _notices;  // in the order in which they came

    BOOST_DESCRIBE_CLASS(InGameNotificationSystem, (Component), (), (), (_factory))
};

}  // namespace Orvane::IGNotification
