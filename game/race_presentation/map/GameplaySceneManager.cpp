/*
 * Makes the map service once the scene has loaded and withdraws it when the scene goes.
 */
#include "game/race_presentation/map/GameplaySceneManager.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/track/Circuit.h"
#include "game/race_presentation/map/MinimapService.h"

namespace Orvane {

using Service::ServiceLocator;

REGISTER_COMPONENT(GameplaySceneManager);

Engine::Task<> GameplaySceneManager::OnLoadingComplete() {
    // A circuit's MapSize replaces both sizes, so both views then have the same scale. This has to
    // precede the service, which takes the sizes in its constructor and keeps them constant.
    if (const auto* circuit = GetObject().Get<Race::Circuit>())
        _topViewOrthographicSize = _minimapOrthographicSize = circuit->Data().MapSize;
    _minimapService = Engine::MakeShare<Race::Minimap::MinimapService>(
        _topViewOrthographicSize, _minimapOrthographicSize, _sceneRotation);
    return ServiceLocator::Current().RegisterOrReplaceAsync<IMinimapService>(_minimapService);
}

void GameplaySceneManager::OnDestroyed() {
    // The next race may have registered its own already.
    ServiceLocator& services = ServiceLocator::Current();
    // Compared by identity, so that a successor's service stays registered.
    if (_minimapService && services.Has<IMinimapService>() &&
        services.Get<IMinimapService>() == _minimapService)
        services.Unregister<IMinimapService>().Forget("the end of a race's small map");
}

}  // namespace Orvane
