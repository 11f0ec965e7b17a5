#pragma once

#include "engine/scene/Object.h"

namespace Orvane::IGNotification {

/// A place on the present screen where notices are shown, one below the other.
class InGameNotificationContainer final : public Engine::Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(InGameNotificationContainer, (Component), (), (), ())
};

/// Such a place has come or gone.
struct NotificationPlaceEvent {
    InGameNotificationContainer& Container;
    bool IsThere;
};

}  // namespace Orvane::IGNotification
