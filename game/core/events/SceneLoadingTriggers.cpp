/*
 * Passes two signals of the scene loading service on to the events of components. Each component
 * looks the service up once, when it is created, and listens as the owner of its subscription.
 * Without a service at that moment it stays silent, even if one is registered later.
 */
#include "game/core/events/SceneLoadingTriggers.h"

#include "engine/scene/Register.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane::Utils::Events {

using SceneLoading::ISceneLoadingService;
using Service::ServiceLocator;

REGISTER_COMPONENT(OnSceneLoadedTriggerEvent);
REGISTER_COMPONENT(OnSetupCompleteTriggerEvent);

void OnSceneLoadedTriggerEvent::OnCreated() {
    if (const auto service = ServiceLocator::Current().Get<ISceneLoadingService>())
        service->OnLoadingComplete.Add(*this, [this] { OnSceneLoaded.Raise(); });
}

void OnSetupCompleteTriggerEvent::OnCreated() {
    if (const auto service = ServiceLocator::Current().Get<ISceneLoadingService>())
        service->OnSetupComplete.Add(*this, [this] { OnSetupComplete.Raise(); });
}

}  // namespace Orvane::Utils::Events
