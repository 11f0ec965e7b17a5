/*
 * Switches between the tabs of a page, for whatever enum names them. A selector raises an event
 * with a category; the tab of that category hears it and goes through its toggle, or straight to
 * the manager. The manager then slides the present tab out and the chosen one in, and remembers
 * the choice. Tabs add themselves to the manager at their start, so a category can't be chosen
 * before its tab has started. Each category type has its own events, which keeps pages apart.
 */
#pragma once

#include <map>

#include "engine/assets/Event.h"
#include "engine/ui/ScrollView.h"
#include "game/core/events/EventBus.h"
#include "game/records/local/ChipNotification.h"
#include "game/ui/notifications/ChipNotificationHelper.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"
#include "game/ui/pages/SlidingPanel.h"
#include "game/ui/pages/tabs/SubCategoryEvents.h"
#include "game/ui/toggles/BetterToggle.h"

namespace Orvane {

template <class Category>
class SubContentTransitionManager;

/// What one tab of a page shows. Tabs slide inside their page as pages slide in the menu.
template <class Category>
class MainMenuSubContent : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"ScrollRect"};
    /// After the page's switcher, which keeps the list of tabs.
    static constexpr int Order = 10;

    void OnCreated() override;
    void OnStarted() override;
    /// What the tab's toggle calls.
    void SwitchToCategory();

    void Show(MainMenuSceneOffset direction);
    void Hide(MainMenuSceneOffset direction);
    /// Whoever sees the tab has seen what its badge tells of.
    void Refresh();

    Category CategoryType() const { return _categoryType; }
    MainMenuSceneOffset Offset() const { return _subContentOffset; }

    // Raised when the slide begins, not when it ends, and not for the hiding in OnCreated.
    Engine::Event<> OnShow;
    Engine::Event<> OnHide;

private:
    void HearCategory(const SubCategoryChangedEvent<Category>& event);
    void HearPage(const MainMenuCategoryChangedEvent& event);
    void ResetScrollPosition();

    Category _categoryType{};
    Engine::Ref<SubContentTransitionManager<Category>> _transitionManager;
    // Belongs on the tab whose category the manager holds at the start: choosing that category
    // returns early in ChangeCategory, so a hidden tab would stay hidden.
    bool _startsVisible = false;
    Engine::Ref<BetterToggle> _toggle;
    Engine::Ref<Engine::RectTransform> _contentRoot;
    Engine::Ref<Engine::ScrollView> _scrollRect;
    float _transitionDuration = 0.25f;  // s
    // Where the tab lies among the others. The difference of two offsets gives the direction of
    // the slide.
    MainMenuSceneOffset _subContentOffset;
    LocalSave::ChipNotification _notificationType = LocalSave::None;

    // Changes as a slide begins, so a second Show or Hide during the slide doesn't start it again.
    bool _isVisible = true;
    bool _isBehindPacks = false;
    SlidingPanel _panel;

    BOOST_DESCRIBE_CLASS(MainMenuSubContent, (Component), (OnShow, OnHide, SwitchToCategory), (),
                         (_categoryType, _transitionManager, _startsVisible, _toggle, _contentRoot,
                          _scrollRect, _transitionDuration, _subContentOffset, _notificationType))
};

/// Keeps a page's tabs, and shows the one that was chosen.
template <class Category>
class SubContentTransitionManager : public Engine::Component {
public:
    void OnCreated() override;
    void Add(MainMenuSubContent<Category>& content);
    void ChangeCategory(Category newCategory);
    Category CurrentCategory() const { return _currentCategory; }

private:
    void RefreshCurrentCategory();

    // Set in the scene to the tab that is seen first; ChangeCategory keeps it up to date from then
    // on.
    Category _currentCategory{};
    std::map<Category, Engine::Ref<MainMenuSubContent<Category>>> _subContents;

    BOOST_DESCRIBE_CLASS(SubContentTransitionManager, (Component), (), (), (_currentCategory))
};

/// What a tab's button calls, and whatever else leads to a tab.
template <class Category>
class MainMenuSubCategorySelector : public Engine::Component {
public:
    void OnCategorySelected();

private:
    Category _categoryType{};
    bool _bringsPage = false;  // also asks for the page, for buttons that stand elsewhere
    MainMenuScene _page = MainMenuScene::Season;

    BOOST_DESCRIBE_CLASS(MainMenuSubCategorySelector, (Component), (OnCategorySelected), (),
                         (_categoryType, _bringsPage, _page))
};

// Hides the tab at once unless it starts visible: a slide of no duration is completed on the spot,
// so it isn't seen for a moment when the page opens.
template <class Category>
void MainMenuSubContent<Category>::OnCreated() {
    _panel.SetRoot(_contentRoot.Get());
    if (_startsVisible) return;
    _panel.SlideOut({}, 0);
    _panel.Complete();
    _isVisible = false;
}

template <class Category>
void MainMenuSubContent<Category>::OnStarted() {
    _transitionManager->Add(*this);
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, &MainMenuSubContent::HearPage);
    EventBus<SubCategoryChangedEvent<Category>>::Register(*this, &MainMenuSubContent::HearCategory);
}

// Events reach the tabs of all categories of this type, so each tab picks out its own. With a
// toggle the switch goes through it, so that the button shows the choice too; SwitchToCategory is
// then left to the toggle's action.
template <class Category>
void MainMenuSubContent<Category>::HearCategory(const SubCategoryChangedEvent<Category>& event) {
    if (event.NewCategory != _categoryType) return;
    if (_toggle) {
        _toggle->Toggle();
    } else {
        SwitchToCategory();
    }
}

template <class Category>
void MainMenuSubContent<Category>::HearPage(const MainMenuCategoryChangedEvent& event) {
    // Packs come by themselves. Who returns from them goes on where he was.
    const bool isReturning = _isBehindPacks;
    // Going from Season to BoosterDelivery sets this and keeps the scroll position. Coming back
    // clears it, but isReturning is still true, so the position is kept again. The next change to
    // another page resets it.
    _isBehindPacks = event.SceneType == MainMenuScene::BoosterDelivery;
    if (!isReturning && !_isBehindPacks) ResetScrollPosition();
}

template <class Category>
void MainMenuSubContent<Category>::SwitchToCategory() {
    _transitionManager->ChangeCategory(_categoryType);
}

template <class Category>
void MainMenuSubContent<Category>::Show(MainMenuSceneOffset direction) {
    // Before the check below, so that a tab that is already visible clears its badge too.
    Refresh();
    if (_isVisible) return;
    _panel.SlideIn(direction, _transitionDuration);
    _isVisible = true;
    OnShow.Raise();
}

template <class Category>
void MainMenuSubContent<Category>::Hide(MainMenuSceneOffset direction) {
    if (!_isVisible) return;
    // The scroll position is reset after the slide, when the jump is out of sight. The tab may be
    // gone by then, so the callback holds a Ref and checks it.
    _panel.SlideOut(direction, _transitionDuration, [self = Engine::Ref(this)] {
        if (self) self->ResetScrollPosition();
    });
    _isVisible = false;
    OnHide.Raise();
}

template <class Category>
void MainMenuSubContent<Category>::Refresh() {
    if (_notificationType != LocalSave::None) ChipNotificationHelper::RemoveFlag(_notificationType);
}

template <class Category>
void MainMenuSubContent<Category>::ResetScrollPosition() {
    if (_scrollRect) _scrollRect->SetVerticalPosition(1);
}

template <class Category>
void SubContentTransitionManager<Category>::OnCreated() {
    EventBus<RefreshSubCategoryEvent<Category>>::Register(
        *this, &SubContentTransitionManager::RefreshCurrentCategory);
}

// A second tab with the same category takes the place of the first.
template <class Category>
void SubContentTransitionManager<Category>::Add(MainMenuSubContent<Category>& content) {
    _subContents[content.CategoryType()] = &content;
}

template <class Category>
void SubContentTransitionManager<Category>::ChangeCategory(Category newCategory) {
    // Choosing the present tab again doesn't clear its badge; RefreshSubCategoryEvent does that.
    if (newCategory == _currentCategory) return;
    const auto next = _subContents.find(newCategory);
    // A category without a living tab changes nothing, so the page isn't left empty.
    if (next == _subContents.end() || !next->second) return;
    // Adds an empty entry if the current category has no tab. Inserting into a std::map leaves the
    // iterator next valid.
    const auto& present = _subContents[_currentCategory];
    const MainMenuSceneOffset from = present ? present->Offset() : next->second->Offset();
    // Both tabs get the same direction, so they move as one strip. Offsets of 0 for the present
    // tab and 2 for the next differ by -2, from which the direction is made. Without a present tab
    // the difference is zero.
    const MainMenuSceneOffset direction = (from - next->second->Offset()).AsDirection();
    if (present) present->Hide(direction);
    next->second->Show(direction);
    // Set last, so what listens to OnHide and OnShow still reads the former category from
    // CurrentCategory().
    _currentCategory = newCategory;
}

template <class Category>
void SubContentTransitionManager<Category>::RefreshCurrentCategory() {
    if (const auto& present = _subContents[_currentCategory]) present->Refresh();
}

template <class Category>
void MainMenuSubCategorySelector<Category>::OnCategorySelected() {
    // The page is asked for before the tab, so that the tab is chosen on the page that was brought
    // up.
    if (_bringsPage) EventBus<MainMenuCategoryChangedEvent>::Raise({.SceneType = _page});
    EventBus<SubCategoryChangedEvent<Category>>::Raise({.NewCategory = _categoryType});
}

}  // namespace Orvane
