/*
 * Moves the shop's scroll view to the anchor that an event names, and puts it back to the top when
 * the menu goes elsewhere. Both share the tween _scroll, which is stopped before the position is
 * reset or a new tween begins. A change to the shop's own page leaves it running, so the anchor
 * may be raised before the page.
 */
#include "game/economy/shop/ShopAnchorNavigator.h"

#include <algorithm>

#include "engine/animation/Tweens.h"
#include "engine/scene/Register.h"
#include "engine/ui/Canvas.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/ScrollViewExtensions.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane::Shop {

REGISTER_COMPONENT(ShopAnchorNavigator);

using Utils::ShopAnchors;

void ShopAnchorNavigator::OnCreated() {
    _scrollRect = GetObject().Get<Engine::ScrollView>();
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, [this](const auto& event) {
        const bool comesBack = event.SceneType == MainMenuScene::Shop ||
                               event.SceneType == MainMenuScene::BoosterDelivery;
        if (comesBack) return;
        _scroll.Stop();
        _scrollRect->SetVerticalPosition(1);
    });
    EventBus<Utils::ShopAnchorNavigationEvent>::Register(*this, [this](const auto& event) {
        if (const auto* const target = AnchorOf(event.Anchor)) ScrollToAnchorSmooth(*target);
    });
}

Engine::RectTransform* ShopAnchorNavigator::AnchorOf(ShopAnchors anchor) const {
    // Must stay in the order of ShopAnchors, whose value is the index: Drinks is 3 and gives
    // DrinksAnchor. An anchor that isn't set gives null, and the listener then doesn't scroll.
    const Engine::Ref<Engine::RectTransform>* const anchors[] = {
        &RacePassAnchor,     &SeasonAnchor,       &BoosterAnchor, &DrinksAnchor,
        &SoftCurrencyAnchor, &HardCurrencyAnchor, &BikesAnchor};
    return anchors[static_cast<std::size_t>(anchor)]->Get();
}

void ShopAnchorNavigator::ScrollToAnchorSmooth(const Engine::RectTransform& target) {
    _scroll.Stop();
    // Otherwise the speed left from a swipe would pull against the tween.
    _scrollRect->Velocity = {};
    // The layout must be up to date before the target's place is measured.
    Engine::Canvas::UpdateAll();
    Engine::ScrollView& view = *_scrollRect;
    const float goal = std::max(Orvane::Utils::VerticalPositionOf(view, target), 0.0f);
    _scroll = Engine::Tweens::Change(
        view, [&view] { return view.NormalisedPosition().Y; }, goal, _scrollDuration,
        [&view](float position) { view.SetVerticalPosition(position); },
        {.Ease = Engine::Ease::OutCubic});
}

}  // namespace Orvane::Shop
