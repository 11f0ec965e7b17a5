#pragma once

#include "game/core/scenes/BaseSceneManager.h"
#include "game/race_presentation/map/IMinimapService.h"

namespace Orvane {

/// Of the scene in which a circuit is ridden: there is a map of it for as long as it is open.
class GameplaySceneManager : public BaseSceneManager {
public:
    void OnDestroyed() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    // Metres from the map's middle to its edges. A circuit beside it knows better.
    float _topViewOrthographicSize = 1000;
    float _minimapOrthographicSize = 600;
    float _sceneRotation = 0;

    Engine::Share<IMinimapService> _minimapService;

    BOOST_DESCRIBE_CLASS(GameplaySceneManager, (BaseSceneManager), (), (),
                         (_topViewOrthographicSize, _minimapOrthographicSize, _sceneRotation))
};

}  // namespace Orvane
