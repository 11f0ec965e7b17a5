/*
 * Runs the loading screen from the signals of the scene loading service. OnStartLoading shows the
 * content and perhaps a tip or a codex page, OnTriggerLoadingScene moves the bar, and HideLoading
 * takes the content away and clears the black cover. While the player still reads, _isReading
 * makes HideLoading hold back and note in _isLoaded that loading is over; ExitCodex then completes
 * the hiding. Initialize needs the scene loading service to be registered already.
 */
#include "game/boot/loading_screen/LoadingScreen.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "engine/scene/Template.h"
#include "game/boot/loading_screen/BlackCover.h"
#include "game/core/assets/IAssetLoadingService.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/core/text/ReadingTime.h"
#include "game/race/tips/TipsDatabase.h"
#include "game/records/Edit.h"
#include "game/records/IGameStateService.h"
#include "game/records/ISaveLoadService.h"
#include "game/records/LocalData.h"
#include "game/records/StatsData.h"
#include "game/tables/competition/CodexDatabase.h"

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

// The page that belongs to this number of duels, if there is one that the player hasn't seen. Parts
// of a Grand Prix don't count as duels.
std::shared_ptr<CodexData> PageAfterRace() {
    const auto state = ServiceLocator::Current().Get<GameStateSystem::IGameStateService>();
    if (!state) return nullptr;
    const std::uint32_t duels = state->State().Stats->SprintsDuelPlayed;
    const LocalSave::LocalData& settings = *state->State().LocalData;
    try {
        // The number must match exactly: a page for 5 duels is offered at 5, and no longer at 6.
        for (const std::shared_ptr<CodexData>& page : CodexDatabase::GetInstance()->Items())
            if (page->UnlockType == CodexUnlockType::RacesPlayed && page->UnlockValue == duels &&
                !settings.HasSeenCodexPage(page->ID))
                return page;
    } catch (...) {
        // Loading goes on without the page.
        Engine::Log::Exception("the codex");
    }
    return nullptr;
}

}  // namespace

void LoadingScreen::AwakeSingleton() {
    _slider->SetSilently(0);
}

void LoadingScreen::Initialize() {
    const auto scenes = ServiceLocator::Current().Need<ISceneLoadingService>();
    scenes->OnTriggerLoadingComplete.Add(*this, &LoadingScreen::OnTriggerLoadingScene);
    scenes->OnTriggerSetupComplete.Add(*this, &LoadingScreen::OnTriggerLoadingScene);
    scenes->OnStartLoading.Add(*this, &LoadingScreen::OnStartLoading);
    scenes->OnSetupComplete.Add(*this, &LoadingScreen::HideLoading);
    if (_loadingSpinner) _loadingSpinner->Initialize();
    Cover().Begin(*this, {.Plain = _fadeScreen,
                          .Animated = _animatedScreenAnimationCommand,
                          .FadeDuration = _fadeDuration,
                          .TimeOut = _blackScreenTimeOut});
}

void LoadingScreen::OnDestroyed() {
    SetLoaded(false);
    // Another loading screen may already have begun the cover with its own parts, and ending it
    // here would take that one's timers away.
    if (Instance() == nullptr) Cover().End();
}

void LoadingScreen::UpdateTexts(const std::string& loadingStep, float loadingProgress) {
    constexpr float Percent = 100;
    _loadingText->SetKey(loadingStep);
    // The cast cuts off the fraction, so 0.479 is shown as 47%.
    _loadingPercentageText->Text = fmt::format("{}%", static_cast<int>(loadingProgress * Percent));
    _slider->SetValue(loadingProgress);
}

void LoadingScreen::OnStartLoading(bool isShown, bool exitRace) {
    // Asked before ShowContent sets the opacity to 1. A screen that is still fully shown keeps its
    // progress, so loads that follow each other share one bar.
    if (_contentLoadingScreen->Opacity < 1) _progress = 0;
    ShowContent(isShown);
    _nextButton->SetActive(false);
    _loadingDetailsBar->SetActive(true);
    _isReading = false;
    SetLoaded(false);
    // Ends the reading time of an earlier tip, which would otherwise call ExitCodex during this
    // load.
    _tips.Drop();
    if (!isShown) return;
    const std::shared_ptr<CodexData> page = exitRace ? PageAfterRace() : nullptr;
    // Leaving a race uses up CanShowTips even when a codex page takes the tip's place.
    ShowTips(exitRace && std::exchange(*CanShowTips, false) && !page);
    if (page) ShowCodexPage(page->TemplateKey, page->ID).Forget("a page of the codex");
    OnTriggerLoadingScene();
}

void LoadingScreen::ShowTips(bool isWanted) {
    const std::string tip = isWanted ? TipsDatabase::GetRandomTipEntry() : "";
    _tipsText->GetObject().SetActive(!tip.empty());
    _tipsText->SetKey(tip);
    if (!tip.empty()) LetRead(tip).Forget("an advice");
}

Engine::Task<> LoadingScreen::LetRead(std::string tip) {
    const auto run = _tips.Begin();
    _isReading = true;
    const float seconds = Utils::SecondsToRead(Engine::Localisation::TextOf(tip));
    co_await Engine::Delay(std::chrono::milliseconds(static_cast<int>(seconds * 1000)),
                           DestructionToken());
    // An outdated run must not close what is being read now.
    if (!run.IsOutdated()) ExitCodex();
}

void LoadingScreen::SkipTip() {
    // The tip's text is inactive while a codex page is shown, so the page can't be closed this
    // way.
    if (_tipsText->GetObject().IsActive()) ExitCodex();
}

void LoadingScreen::ShowContent(bool isShown) {
    constexpr float FadeSeconds = 0.2f;
    // A fade-out that is still running would go on lowering the opacity that is set below.
    _fadeOut.Stop();
    _contentLoadingScreen->IsInteractable = isShown;
    _contentLoadingScreen->BlocksTouches = isShown;
    if (isShown) {
        _contentLoadingScreen->Opacity = 1;
    } else {
        _fadeOut = Engine::Tweens::FadeTo(_contentLoadingScreen->GetObject(), 0, FadeSeconds,
                                          {.IsUnscaled = true});
    }
}

void LoadingScreen::HideLoading() {
    if (_isReading) {
        SetLoaded(true);
        _nextButton->SetActive(true);
        _loadingDetailsBar->SetActive(false);
        return;
    }
    ShowContent(false);
    Cover().Clear().Forget("the black cover");
}

// Nobody sees the end of a season behind what he reads.
void LoadingScreen::SetLoaded(bool isLoaded) {
    // Passes on changes only, so repeated calls with the same value don't reach _packs.
    if (std::exchange(_isLoaded, isLoaded) != isLoaded) _packs.Set(isLoaded);
}

Engine::Task<> LoadingScreen::ShowCodexPage(std::string templateKey, std::uint16_t page) {
    // Set before the asset is loaded, so that loading which ends meanwhile waits for the page.
    _isReading = true;
    const auto assets = ServiceLocator::Current().Need<AssetLoading::IAssetLoadingService>();
    const auto content = co_await assets->GetOrLoadAssetAsync<Engine::Template>(templateKey);
    // The screen may be gone, or the reading ended, by the time the asset is there.
    if (!IsAlive() || !_isReading) co_return;
    // Without its page, loading ends as it always does.
    if (!content) co_return ExitCodex();
    Engine::RectTransform::Of(content->Copy(*_pageParent)).StretchToFill();
    const auto settings = ServiceLocator::Current().Need<LocalSave::ISaveLoadService>()->Load();
    // Noted only once the page is on the screen; one that couldn't be loaded stays unseen.
    Edit(*settings)->SetCodexPageAsSeen(page);
}

void LoadingScreen::ExitCodex() {
    _nextButton->SetActive(false);
    _loadingDetailsBar->SetActive(true);
    _pageParent->DestroyChildren();
    // Must be false before HideLoading is called, which would otherwise hold back once more.
    _isReading = false;
    _tips.Drop();
    if (!_isLoaded) return;
    SetLoaded(false);
    HideLoading();
}

void LoadingScreen::OnTriggerLoadingScene() {
    constexpr float AsGoodAsDone = 0.95f;
    if (!*CanLoadBar || !ServiceLocator::Current().Has<ISceneLoadingService>()) return;
    const float loaded =
        ServiceLocator::Current().Need<ISceneLoadingService>()->PercentLoadedScenes();
    // The scenes fill only what the starting progress leaves of the bar: with a start of 0.2 and a
    // loaded share of 0.5 it stands at 0.2 + 0.8 * 0.5 = 0.6.
    const float progress = _loadingSceneStartingProgress +
                           (1 - _loadingSceneStartingProgress) * std::clamp(loaded, 0.0f, 1.0f);
    // Scenes that join later lower the share, but a bar that goes back looks broken.
    _progress = std::max(_progress, progress);
    // From 0.95 on the bar is shown as full, while _progress itself keeps its value.
    if (_progress >= AsGoodAsDone) return UpdateTexts("Loading.Completed", 1);
    UpdateTexts("Loading.Scenes", _progress);
}

Engine::Task<> LoadingScreen::FadeToBlack(bool fadeIn, BlackScreenType blackScreenType,
                                          Engine::CancellationToken token) {
    return Cover().Change(fadeIn, blackScreenType, std::move(token));
}

Engine::Signal<>& LoadingScreen::OnFadeTimerFinished() {
    return Cover().FadeFinished;
}

}  // namespace Orvane
