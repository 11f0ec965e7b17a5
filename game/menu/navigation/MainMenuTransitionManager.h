#pragma once

#include <map>
#include <vector>

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuFadeCategoryChangedEvent.h"
#include "game/ui/pages/MainMenuFadeSceneManager.h"
#include "game/ui/pages/MainMenuManagerRegisteredEvent.h"
#include "game/ui/pages/MainMenuSceneManager.h"

namespace Orvane {

/// Knows all pages of the menu, and shows the one that is asked for: pages in a row slide, others
/// fade in over the page beneath them. It must hear each page make itself known, so its scene loads
/// before theirs.
class MainMenuTransitionManager : public Engine::Component {
public:
    void OnCreated() override;
    /// The page or what lies over it.
    MainMenuScene CurrentScene() const { return _currentScene; }

private:
    void OnManagerRegistered(const MainMenuManagerRegisteredEvent& event);
    void OnManagerFadeRegistered(const MainMenuFadeManagerRegisteredEvent& event);
    void OnCategoryChanged(const MainMenuCategoryChangedEvent& event);
    void OnFadeCategoryChanged(const MainMenuFadeCategoryChangedEvent& event);

    void CloseCurrentFadeScene();
    void ShowFadeSceneOverUnderlyingScene(MainMenuScene overlay);
    void OpenOverlay(MainMenuScene overlay);
    void CloseOverlay();
    void Slide(MainMenuScene target);
    /// Takes back the page beneath; Home when there is none.
    void ReturnToPrevious();

    MainMenuSceneManager* Page(MainMenuScene scene) const;
    MainMenuFadeSceneManager* Overlay(MainMenuScene scene) const;

    Engine::Event<> _onCategoryChangedEvent;
    std::map<MainMenuScene, Engine::Ref<MainMenuSceneManager>> _sceneManagers;
    std::map<MainMenuScene, Engine::Ref<MainMenuFadeSceneManager>> _sceneFadeManagers;
    MainMenuScene _currentScene = MainMenuScene::Home;
    std::vector<MainMenuScene> _previousScenes;

    BOOST_DESCRIBE_CLASS(MainMenuTransitionManager, (Component), (), (), (_onCategoryChangedEvent))
};

}  // namespace Orvane
