#pragma once

#include "game/social/buddies/BuddiesWinsProgressionDisplayer.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// The page "Friends": buddies, friends, and whom the player may ask.
class MainMenuSocialManager final : public MainMenuSceneManager {
protected:
    Engine::Task<> LoadPage() override;

private:
    Engine::Ref<BuddiesWinsProgressionDisplayer> _progressionDisplayer;

    BOOST_DESCRIBE_CLASS(MainMenuSocialManager, (MainMenuSceneManager), (), (),
                         (_progressionDisplayer))
};

}  // namespace Orvane
