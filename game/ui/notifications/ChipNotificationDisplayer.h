#pragma once

#include "engine/scene/Object.h"
#include "game/ui/notifications/LocalDataDisplayer.h"

namespace Orvane {

/// Shows a badge while something new waits behind its button.
class ChipNotificationDisplayer final : public LocalDataDisplayer {
public:
    void OnCreated() override;

    // For the host, which may forbid the badge.
    void ShouldShowNotification(bool shouldShow);
    void ShouldShowNotificationInverse(bool shouldShow) { ShouldShowNotification(!shouldShow); }

protected:
    void Display() override { UpdateNotificationState(_localData->ChipNotifications); }

private:
    void UpdateNotificationState(std::int32_t flags);

    std::vector<LocalSave::ChipNotification> _notificationType;  // what it watches
    bool _exclusiveFlags = true;  // one of them is enough; otherwise all must be set
    Engine::Ref<Engine::Object> _notificationObject;
    bool _shouldShowNotification = true;

    BOOST_DESCRIBE_CLASS(ChipNotificationDisplayer, (LocalDataDisplayer),
                         (ShouldShowNotification, ShouldShowNotificationInverse), (),
                         (_notificationType, _exclusiveFlags, _notificationObject))
};

}  // namespace Orvane
