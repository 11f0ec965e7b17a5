#pragma once

#include "engine/scene/Component.h"
#include "game/records/local/LocalData.h"

namespace Orvane {

/// Shows a badge while something new waits behind its button.
class ChipNotificationDisplayer : public Engine::Component {
public:
    void OnCreated() override;

    // For the host, which may forbid the badge.
    void ShouldShowNotification(bool shouldShow);
    void ShouldShowNotificationInverse(bool shouldShow) { ShouldShowNotification(!shouldShow); }

private:
    void UpdateNotificationState(std::int32_t flags);

    std::vector<LocalSave::ChipNotification> _notificationType;  // what it watches
    bool _exclusiveFlags = true;  // one of them is enough; otherwise all must be set
    Engine::Ref<Engine::Object> _notificationObject;
    bool _shouldShowNotification = true;
    Engine::Share<const LocalSave::LocalData> _localData;

    BOOST_DESCRIBE_CLASS(ChipNotificationDisplayer, (Component),
                         (ShouldShowNotification, ShouldShowNotificationInverse), (),
                         (_notificationType, _exclusiveFlags, _notificationObject))
};

}  // namespace Orvane
