/*
 * Fetches the local record when the component is created, and lets the derived class draw only if
 * both the service and the record are there.
 */
#include "game/ui/notifications/LocalDataDisplayer.h"

#include "game/core/service/ServiceLocator.h"
#include "game/records/IGameStateService.h"

namespace Orvane {

void LocalDataDisplayer::OnCreated() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<GameStateSystem::IGameStateService>()) return;
    _localData = services.Get<GameStateSystem::IGameStateService>()->State().LocalData;
    if (_localData) Display();
}

}  // namespace Orvane
