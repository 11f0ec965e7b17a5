#pragma once

#include "engine/animation/Tween.h"
#include "game/core/scenes/BaseSceneManager.h"
#include "game/race/events/RaceScene.h"
#include "game/ui/pages/SlidingPanel.h"

namespace Orvane::Race {

/// A screen's cell on the grid on which those of a race lie, as the menu's pages do on theirs.
using RaceSceneOffset = MainMenuSceneOffset;

/// A screen of the race. It makes itself known once it is there, and the transition manager shows
/// and hides it.
class RaceSceneManager : public BaseSceneManager {
public:
    void OnCreated() override;
    void OnDestroyed() override;

    virtual void Show(RaceSceneOffset direction);
    /// Without a direction it leaves to the right.
    virtual void Hide(std::optional<RaceSceneOffset> direction = {});

    RaceScene SceneType() const { return _sceneType; }
    RaceSceneOffset SceneOffset() const { return _sceneOffset; }
    bool IsVisible() const { return _isVisible; }

protected:
    Engine::Task<> OnLoadingComplete() final;
    /// Fills the screen, once.
    virtual Engine::Task<> LoadScreen() { return {}; }
    float TransitionDuration() const { return _transitionDuration; }
    /// A movement under way jumps to its end.
    void CompleteTransition();

private:
    Engine::Task<> Fill();
    void Fade(bool isShown);

    RaceScene _sceneType = RaceScene::Race;
    Engine::Ref<Engine::RectTransform> _sceneRoot;
    float _transitionDuration = 0.25f;  // s
    RaceSceneOffset _sceneOffset;
    bool _useFadeTransition = false;  // in place of sliding
    bool _isVisible = true;           // authored: whether it is there before anybody calls for it
    SlidingPanel _panel;
    Engine::Tween _fade;

    BOOST_DESCRIBE_CLASS(RaceSceneManager, (BaseSceneManager), (), (),
                         (_sceneType, _sceneRoot, _transitionDuration, _sceneOffset,
                          _useFadeTransition, _isVisible))
};

}  // namespace Orvane::Race
