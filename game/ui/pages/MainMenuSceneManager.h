#pragma once

#include "engine/assets/Event.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/ui/pages/MainMenuHUDEvent.h"
#include "game/ui/pages/MainMenuScene.h"
#include "game/ui/pages/SlidingPanel.h"

namespace Orvane {

/// A page of the menu, which slides in beside the others. It never decides by itself to appear: it
/// makes itself known, and the navigation shows and hides it.
class MainMenuSceneManager : public BaseSceneManager {
public:
    void OnCreated() override;
    virtual void Show(MainMenuSceneOffset direction);
    /// Without a direction it leaves to the right.
    virtual void Hide(std::optional<MainMenuSceneOffset> direction = {});

    MainMenuScene SceneType() const { return _sceneType; }
    MainMenuSceneOffset SceneOffset() const { return _sceneOffset; }
    float TransitionDuration() const { return _transitionDuration; }
    bool IsVisible() const { return _isVisible; }

    Engine::Event<> OnSceneVisible;

protected:
    Engine::Task<> OnLoadingComplete() final;
    /// Fills the page, once, while the menu loads.
    virtual Engine::Task<> LoadPage() { return {}; }
    /// Where it slides to, it is at once.
    void EndSlide() { _panel.Complete(); }

private:
    MainMenuScene _sceneType = MainMenuScene::Home;
    Engine::Ref<Engine::RectTransform> _sceneRoot;
    float _transitionDuration = 0.25f;  // s
    MainMenuSceneOffset _sceneOffset;
    MainMenuHUDEnum _hudState = MainMenuHUDEnum::Both;  // what may stand around the page
    bool _isVisible = true;
    SlidingPanel _panel;

    BOOST_DESCRIBE_CLASS(MainMenuSceneManager, (BaseSceneManager), (OnSceneVisible), (),
                         (_sceneType, _sceneRoot, _transitionDuration, _sceneOffset, _hudState))
};

}  // namespace Orvane
