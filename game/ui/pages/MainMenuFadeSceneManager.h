#pragma once

#include "engine/animation/Tween.h"
#include "engine/assets/Event.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/ui/pages/MainMenuScene.h"

namespace Orvane {

/// A page of the menu that fades in over the one beneath it.
class MainMenuFadeSceneManager : public BaseSceneManager {
public:
    void OnStarted() override;
    virtual void Show();
    virtual void Hide();

    MainMenuScene SceneType() const { return _sceneType; }
    bool IsVisible() const { return _isVisible; }

    Engine::Event<> OnSceneVisible;

protected:
    Engine::Task<> OnLoadingComplete() final;
    /// Fills the page, once, while the menu loads.
    virtual Engine::Task<> LoadPage() { return {}; }

private:
    void Fade(float target);

    MainMenuScene _sceneType = MainMenuScene::Profile;
    Engine::Ref<Engine::CanvasGroup> _sceneRoot;
    float _transitionDuration = 0.25f;  // s
    bool _isVisible = false;
    Engine::Tween _fade;

    BOOST_DESCRIBE_CLASS(MainMenuFadeSceneManager, (BaseSceneManager), (OnSceneVisible), (),
                         (_sceneType, _sceneRoot, _transitionDuration))
};

}  // namespace Orvane
