#include "game/ui/notifications/ChipNotificationDisplayer.h"

#include "engine/base/Log.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"
#include "game/records/local/LocalData.h"

namespace Orvane {

REGISTER_COMPONENT(ChipNotificationDisplayer);

void ChipNotificationDisplayer::OnCreated() {
    if (_notificationObject) _notificationObject->SetActive(false);
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<GameStateSystem::IGameStateService>()) return;
    _localData = services.Get<GameStateSystem::IGameStateService>()->State().LocalData;
    if (!_localData) return;
    _localData->OnChipNotificationStateChanged.Add(
        *this, &ChipNotificationDisplayer::UpdateNotificationState);
    UpdateNotificationState(_localData->ChipNotifications);
}

void ChipNotificationDisplayer::ShouldShowNotification(bool shouldShow) {
    _shouldShowNotification = shouldShow;
    if (_localData) return UpdateNotificationState(_localData->ChipNotifications);
    Engine::Log::Warning("LocalData is null in ChipNotificationDisplayer. This should not happen.");
}

void ChipNotificationDisplayer::UpdateNotificationState(std::int32_t flags) {
    if (!_notificationObject) return;
    std::int32_t watched = 0;
    for (const LocalSave::ChipNotification flag : _notificationType)
        watched |= flag;
    const bool isSet = _exclusiveFlags ? (flags & watched) != 0 : (watched & ~flags) == 0;
    _notificationObject->SetActive(_shouldShowNotification && isSet);
}

}  // namespace Orvane
