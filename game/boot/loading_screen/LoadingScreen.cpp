#include "game/boot/loading_screen/LoadingScreen.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/boot/loading_screen/BlackCover.h"
#include "game/boot/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"

namespace Orvane {

using SceneLoading::ISceneLoadingService;
using Service::ServiceLocator;

REGISTER_COMPONENT(LoadingScreen);

namespace {

// Outlives the loading screen of one start of the game: flows that wait for it may do so too.
BlackCover& Cover() {
    static auto& cover = *new BlackCover();
    return cover;
}

}  // namespace

void LoadingScreen::AwakeSingleton() {
    _slider->SetSilently(0);
}

void LoadingScreen::Initialize() {
    const auto scenes = ServiceLocator::Current().Get<ISceneLoadingService>();
    scenes->OnTriggerLoadingComplete.Add(*this, &LoadingScreen::OnTriggerLoadingScene);
    scenes->OnTriggerSetupComplete.Add(*this, &LoadingScreen::OnTriggerLoadingScene);
    scenes->OnStartLoading.Add(*this, &LoadingScreen::ShowLoading);
    scenes->OnSetupComplete.Add(*this, &LoadingScreen::HideLoading);
    Cover().Begin(*this, {.Plain = _fadeScreen,
                          .Animated = _animatedScreenAnimationCommand,
                          .FadeDuration = _fadeDuration,
                          .TimeOut = _blackScreenTimeOut});
}

void LoadingScreen::OnDestroyed() {
    if (Instance() == nullptr) Cover().End();
}

void LoadingScreen::UpdateTexts(const std::string& loadingStep, float loadingProgress) {
    constexpr float Percent = 100;
    _loadingText->SetKey(loadingStep);
    _loadingPercentageText->Text = fmt::format("{}%", static_cast<int>(loadingProgress * Percent));
    _slider->SetValue(loadingProgress);
}

void LoadingScreen::ShowLoading(bool isShown, bool) {
    _contentLoadingScreen->Opacity = isShown ? 1.0f : 0.0f;
    _contentLoadingScreen->IsInteractable = isShown;
    _contentLoadingScreen->BlocksTouches = isShown;
    if (isShown) OnTriggerLoadingScene();
}

void LoadingScreen::HideLoading() {
    ShowLoading(false, false);
    Cover().Clear().Forget("the black cover");
}

void LoadingScreen::OnTriggerLoadingScene() {
    constexpr float AsGoodAsDone = 0.95f;
    if (!CanLoadBar || !ServiceLocator::Current().Has<ISceneLoadingService>()) return;
    const float loaded =
        ServiceLocator::Current().Get<ISceneLoadingService>()->PercentLoadedScenes();
    const float progress = _loadingSceneStartingProgress +
                           (1 - _loadingSceneStartingProgress) * std::clamp(loaded, 0.0f, 1.0f);
    if (progress >= AsGoodAsDone) return UpdateTexts("Loading.Completed", 1);
    UpdateTexts("Loading.Scenes", progress);
}

Engine::Task<> LoadingScreen::FadeToBlack(bool fadeIn, BlackScreenType blackScreenType,
                                          Engine::CancellationToken token) {
    return Cover().Change(fadeIn, blackScreenType, std::move(token));
}

Engine::Signal<>& LoadingScreen::OnFadeTimerFinished() {
    return Cover().FadeFinished;
}

}  // namespace Orvane
