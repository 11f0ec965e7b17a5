#pragma once

#include <vector>

#include "engine/base/Latest.h"
#include "engine/scene/Component.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// Objects that are there with one page of the menu alone, as its light and its stage. They appear
/// in the frame after the request, and go at once or when the page has slid away.
class MainMenuTypeVisual : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnMainMenuCategoryChangedEvent(const MainMenuCategoryChangedEvent& event);
    Engine::Task<> Switch(bool isShown, float delay);

    Engine::Ref<MainMenuSceneManager> _mainMenuSceneManager;  // whose way out is waited for
    bool _setActiveScene = false;
    MainMenuScene _sceneTypeToShow = MainMenuScene::Home;
    std::vector<Engine::Ref<Engine::Object>> _objectsToShowInstantInSceneType;
    std::vector<Engine::Ref<Engine::Object>> _objectsToShowInSceneType;
    Engine::Latest _switch{*this};

    BOOST_DESCRIBE_CLASS(MainMenuTypeVisual, (Component), (), (),
                         (_mainMenuSceneManager, _setActiveScene, _sceneTypeToShow,
                          _objectsToShowInstantInSceneType, _objectsToShowInSceneType))
};

}  // namespace Orvane
