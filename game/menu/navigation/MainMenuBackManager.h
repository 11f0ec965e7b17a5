#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

/// Remembers the pages that were asked for, and leads back to the last one. Going back is a page
/// change too, so going back twice leads to where the player started.
class MainMenuBackManager : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnCategoryChanged(const MainMenuCategoryChangedEvent& event);
    void OnBackRequested();

    std::vector<MainMenuScene> _history;
    MainMenuScene _currentScene = MainMenuScene::Home;

    BOOST_DESCRIBE_CLASS(MainMenuBackManager, (Component), (), (), ())
};

}  // namespace Orvane
