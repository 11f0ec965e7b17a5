/*
 * Turns the flags of the local data into a badge that is on or off. New flags and the host's
 * permission both lead to UpdateNotificationState, and the badge needs the consent of both.
 */
#include "game/ui/notifications/ChipNotificationDisplayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(ChipNotificationDisplayer);

void ChipNotificationDisplayer::OnCreated() {
    if (_notificationObject) _notificationObject->SetActive(false);
    LocalDataDisplayer::OnCreated();
    if (_localData)
        _localData->OnChipNotificationStateChanged.Add(
            *this, &ChipNotificationDisplayer::UpdateNotificationState);
}

void ChipNotificationDisplayer::ShouldShowNotification(bool shouldShow) {
    // Kept even without data, for the next update to use.
    _shouldShowNotification = shouldShow;
    if (_localData) return Display();
    Engine::Log::Warning("LocalData is null in ChipNotificationDisplayer. This should not happen.");
}

void ChipNotificationDisplayer::UpdateNotificationState(std::int32_t flags) {
    if (!_notificationObject) return;
    std::int32_t watched = 0;
    for (const LocalSave::ChipNotification flag : _notificationType)
        watched |= flag;
    // Watching 1 and 4 makes 5. With flags 4 the first form finds 4 and shows the badge; the
    // second still misses 1 and hides it.
    const bool isSet = _exclusiveFlags ? (flags & watched) != 0 : (watched & ~flags) == 0;
    _notificationObject->SetActive(_shouldShowNotification && isSet);
}

}  // namespace Orvane
