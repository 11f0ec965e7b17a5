#pragma once

#include "engine/animation/Tween.h"
#include "engine/base/Latest.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/LocalizedText.h"
#include "engine/ui/Slider.h"
#include "game/core/commands/PlayAnimationCommand.h"
#include "game/core/service/ForOneGame.h"
#include "game/core/utils/Singleton.h"
#include "game/records/inventory/DeliveryHold.h"
#include "game/terms/BlackScreenType.h"
#include "game/ui/loading/LoadingSpinner.h"

namespace Orvane {

/// Covers the screen while scenes are loaded and set up, and tells how far they are. It also owns
/// the black cover that hides a change of scenes; anybody may ask for that. After a race it may
/// show something to read: a page of the codex stays until the player goes on, and an advice for
/// as long as it takes, or until a tap. What else comes then waits behind it.
class LoadingScreen : public Utils::Singleton<LoadingScreen> {
public:
    /// Follows the scene loading service from here on.
    void Initialize();
    /// A key of a text, and how far the start is, from 0 to 1.
    void UpdateTexts(const std::string& loadingStep, float loadingProgress);
    /// Where the bar stands when the first of the coming scenes begins to load.
    void SetLoadingSceneStartingProgress(float progress) {
        _loadingSceneStartingProgress = progress;
    }

    /// Ends when an animated cover has come or gone; a plain one fades by itself. The same wish
    /// again changes nothing, and a cover goes only in the way in which it came.
    static Engine::Task<> FadeToBlack(bool fadeIn, BlackScreenType blackScreenType,
                                      Engine::CancellationToken token = {});
    static Engine::Signal<>& OnFadeTimerFinished();

    /// The scenes may have come, but he doesn't see them yet.
    bool IsReading() const { return _isReading; }
    /// For the button below a page of the codex.
    void ExitCodex();
    /// For a tap anywhere.
    void SkipTip();

    /// While off, the bar shows only what UpdateTexts says.
    static inline const ForOneGame<bool> CanLoadBar;
    /// There is a duel to give advice on. The next way out of a race spends it.
    static inline const ForOneGame<bool> CanShowTips;

    void OnDestroyed() override;

protected:
    void AwakeSingleton() override;

private:
    void OnStartLoading(bool isShown, bool exitRace);
    void ShowContent(bool isShown);
    void ShowTips(bool isWanted);
    Engine::Task<> LetRead(std::string tip);
    void HideLoading();
    void SetLoaded(bool isLoaded);
    Engine::Task<> ShowCodexPage(std::string templateKey, std::uint16_t page);
    void OnTriggerLoadingScene();

    Engine::Ref<Engine::CanvasGroup> _contentLoadingScreen;
    Engine::Ref<Engine::Slider> _slider;
    Engine::Ref<Engine::LocalizedText> _loadingText;
    Engine::Ref<Engine::Label> _loadingPercentageText;
    Engine::Ref<Engine::LocalizedText> _tipsText;
    Engine::Ref<LoadingSpinner> _loadingSpinner;
    Engine::Ref<Engine::Object> _loadingDetailsBar;
    Engine::Ref<Engine::Object> _pageParent;  // of the codex
    Engine::Ref<Engine::Object> _nextButton;
    Engine::Ref<PlayAnimationCommand> _animatedScreenAnimationCommand;  // plays "SHOW" and "HIDE"
    Engine::Ref<Engine::CanvasGroup> _fadeScreen;
    float _fadeDuration = 0.5f;      // seconds
    float _blackScreenTimeOut = 20;  // seconds after which a cover goes by itself

    float _loadingSceneStartingProgress = 0;
    float _progress = 0;  // shown
    bool _isReading = false;
    bool _isLoaded = false;  // the player is still reading
    Boosters::DeliveryHold _packs;
    Engine::Latest _tips{*this};
    Engine::Tween _fadeOut;

    BOOST_DESCRIBE_CLASS(LoadingScreen, (Utils::Singleton<LoadingScreen>), (ExitCodex, SkipTip), (),
                         (_contentLoadingScreen, _slider, _loadingText, _loadingPercentageText,
                          _tipsText, _loadingSpinner, _loadingDetailsBar, _pageParent, _nextButton,
                          _animatedScreenAnimationCommand, _fadeScreen, _fadeDuration,
                          _blackScreenTimeOut))
};

}  // namespace Orvane
