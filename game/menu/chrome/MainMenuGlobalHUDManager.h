#pragma once

#include "game/core/scenes/BaseSceneManager.h"

namespace Orvane {

/// Of the scene with the menu's header and footer. The menu opens with records that are up to date:
/// a boost, a day or a season may have ended since the last look.
class MainMenuGlobalHUDManager final : public BaseSceneManager {
protected:
    Engine::Task<> OnLoadingComplete() override;

private:
    BOOST_DESCRIBE_CLASS(MainMenuGlobalHUDManager, (BaseSceneManager), (), (), ())
};

}  // namespace Orvane
