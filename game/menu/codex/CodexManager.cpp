/*
 * Fills the codex with pages made from its database and shows them as a row that slides sideways.
 * Initialize builds the row, Open jumps to a page, and GoTo slides to one unless a popup is open
 * or a slide is running. Both ways of moving go through Place, which takes fractions of an index,
 * while _currentIndex holds the target from the start of a slide.
 */
#include "game/menu/codex/CodexManager.h"

#include <algorithm>
#include <cmath>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "game/menu/codex/CodexPages.h"

namespace Orvane {

REGISTER_COMPONENT(CodexManager);

Engine::Task<> CodexManager::Initialize() {
    _pagesContainer->GetObject().DestroyChildren();
    _pages.clear();
    const std::vector<std::shared_ptr<CodexData>> pages = CodexDatabase::GetInstance()->Items();
    for (const std::shared_ptr<CodexData>& data : pages) {
        const auto page = co_await CodexPages::Add(data, &_pagesContainer->GetObject());
        if (!IsAlive()) co_return;
        // A page that couldn't be made is left out, so an index counts the pages in the row, not
        // the entries of the database.
        if (page) _pages.emplace_back(page->Get<Engine::RectTransform>());
    }
    Open(0, false);
}

void CodexManager::ShowCodex() {
    Open(0, false);
}

void CodexManager::OpenPage(int index) {
    Open(index, true);
}

void CodexManager::Open(int index, bool popupMode) {
    // A slide still running would go on calling Place and pull the row away from the page opened
    // here.
    _slide.Stop();
    _popupMode = popupMode;
    // The inner max keeps the upper bound from falling below 0, which clamp doesn't allow.
    _currentIndex = std::clamp(index, 0, std::max(LastIndex(), 0));
    Place(static_cast<float>(_currentIndex));
    RefreshNavigation();
}

void CodexManager::GoTo(int index) {
    if (_popupMode || _slide.IsRunning() || index < 0 || index > LastIndex()) return;
    SlideTo(index);
}

void CodexManager::SlideTo(int targetIndex) {
    _slide = Engine::Tweens::Change(
        *this, static_cast<float>(_currentIndex), static_cast<float>(targetIndex), _slideDuration,
        [this](float index) { Place(index); }, {.Ease = _slideCurve, .IsUnscaled = true});
    _currentIndex = targetIndex;
    RefreshNavigation();
}

// Each page is as large as the window; those that can't be seen there are switched off.
void CodexManager::Place(float index) {
    for (std::size_t i = 0; i < _pages.size(); ++i) {
        if (!_pages[i]) continue;
        // At index 1.25, page 1 lies at -0.25 and page 2 at 0.75, so both are on; page 0 at -1.25
        // and page 3 at 1.75 are off.
        const float left = static_cast<float>(i) - index;
        _pages[i]->GetObject().SetActive(std::abs(left) < 1);
        _pages[i]->SetAnchors({left, 0}, {left + 1, 1});
    }
}

void CodexManager::RefreshNavigation() {
    _leftArrow->SetActive(!_popupMode && _currentIndex > 0);
    _rightArrow->SetActive(!_popupMode && _currentIndex < LastIndex());
    _backButtonLabel->SetKey(_popupMode ? "Generic.Ok" : "Generic.Back");
}

}  // namespace Orvane
