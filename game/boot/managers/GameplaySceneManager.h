#pragma once

#include "game/boot/managers/BaseSceneManager.h"
#include "game/race_presentation/IMinimapService.h"

namespace Orvane {

/// Of a race's scene: there is a small map for as long as it is open.
class GameplaySceneManager : public BaseSceneManager {
public:
    void OnDestroyed() override;

protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    float _topViewOrthographicSize = 1000;
    float _minimapOrthographicSize = 600;
    float _sceneRotation = 0;

    Engine::Share<IMinimapService> _minimapService;

    BOOST_DESCRIBE_CLASS(GameplaySceneManager, (BaseSceneManager), (), (),
                         (_topViewOrthographicSize, _minimapOrthographicSize, _sceneRotation))
};

}  // namespace Orvane
