/*
 * Listens for two events while enabled, looks up the page they mean and shows it in
 * _pagesContainer. Both handlers end in ShowCodexPage, which can also be called directly. There
 * _showing lets a newer request overtake one that is still loading. Hiding fades out first and
 * empties the container when the fade has completed.
 */
#include "game/menu/codex/CodexView.h"

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/menu/codex/CodexPages.h"
#include "game/records/Edit.h"
#include "game/records/LocalData.h"

namespace Orvane {

REGISTER_COMPONENT(CodexView);

void CodexView::OnEnabled() {
    EventBus<CodexPageRequest>::Register(*this, &CodexView::RequestCodexPage);
    EventBus<CodexSeriePageCheck>::Register(*this, &CodexView::CheckSeriePage);
}

void CodexView::OnDisabled() {
    EventBus<CodexPageRequest>::Unregister(*this, &CodexView::RequestCodexPage);
    EventBus<CodexSeriePageCheck>::Unregister(*this, &CodexView::CheckSeriePage);
}

void CodexView::RequestCodexPage(const CodexPageRequest& request) {
    const auto page =
        CodexDatabase::GetInstance()->Find(static_cast<std::uint16_t>(request.CodexPageID));
    // An unknown page number ends here, and what is on the screen stays as it is.
    if (page) ShowCodexPage(page).Forget("a page of the codex");
}

void CodexView::CheckSeriePage(const CodexSeriePageCheck& check) {
    CheckForCodexPage(static_cast<std::uint32_t>(check.SerieID));
}

void CodexView::CheckForCodexPage(std::uint32_t serie) {
    const std::shared_ptr<CodexData> page = CodexPages::OfSerie(serie);
    if (page) ShowCodexPage(page).Forget("the codex page of a series");
}

Engine::Task<> CodexView::ShowCodexPage(std::shared_ptr<CodexData> data) {
    const Engine::Latest::Run run = _showing.Begin();
    // The old page goes before the wait, so a failed load leaves the container empty.
    _pagesContainer->DestroyChildren();
    const auto page = co_await CodexPages::Add(data, _pagesContainer);
    if (run.IsOutdated()) {
        // A newer call emptied the container before this copy was made, so this run must remove
        // its own copy or two pages would lie on top of each other.
        if (page) page->Destroy();
        co_return;
    }
    if (!page) co_return;
    // Reached only with a page in place, so a page that failed to load isn't recorded as seen.
    Edit<LocalData>()->SetCodexPageAsSeen(data->ID);
    FadeIn();
}

void CodexView::HideCodexPage() {
    FadeOut();
}

void CodexView::FadeIn() {
    BeginFade(0, 1, [this] { _canvasGroup->BlocksTouches = _canvasGroup->IsInteractable = true; });
}

void CodexView::FadeOut() {
    BeginFade(1, 0, [this] { _pagesContainer->DestroyChildren(); });
}

// It also runs while the game's time stands still.
void CodexView::BeginFade(float from, float to, std::function<void()> onCompleted) {
    _fade.Stop();
    // Touches are off during either fade. Only the completion of FadeIn turns them on again, so
    // after FadeOut the invisible page catches none.
    _canvasGroup->BlocksTouches = _canvasGroup->IsInteractable = false;
    _canvasGroup->Opacity = from;
    _fade = Engine::Tweens::FadeTo(_canvasGroup->GetObject(), to, _fadeDuration,
                                   {.Ease = Engine::Ease::Linear,
                                    .IsUnscaled = true,
                                    .Owner = this,
                                    .OnCompleted = std::move(onCompleted)});
}

}  // namespace Orvane
