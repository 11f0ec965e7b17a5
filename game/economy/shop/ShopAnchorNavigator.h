#pragma once

#include "engine/animation/Tween.h"
#include "engine/ui/ScrollView.h"
#include "game/economy/shop/ShopAnchorNavigationEvent.h"

namespace Orvane::Shop {

/// Scrolls the shop to the shelf that others ask for. Whoever comes back later begins at its top,
/// unless he has only been opening a pack.
class ShopAnchorNavigator final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {
        "RacePassAnchor",     "SeasonAnchor",       "BoosterAnchor", "DrinksAnchor",
        "SoftCurrencyAnchor", "HardCurrencyAnchor", "BikesAnchor"};

    Engine::Ref<Engine::RectTransform> RacePassAnchor;
    Engine::Ref<Engine::RectTransform> SeasonAnchor;
    Engine::Ref<Engine::RectTransform> BoosterAnchor;
    Engine::Ref<Engine::RectTransform> DrinksAnchor;
    Engine::Ref<Engine::RectTransform> SoftCurrencyAnchor;
    Engine::Ref<Engine::RectTransform> HardCurrencyAnchor;
    Engine::Ref<Engine::RectTransform> BikesAnchor;

    void OnCreated() override;

private:
    Engine::RectTransform* AnchorOf(Utils::ShopAnchors anchor) const;
    void ScrollToAnchorSmooth(const Engine::RectTransform& target);

    float _scrollDuration = 1;  // s
    Engine::Ref<Engine::ScrollView> _scrollRect;
    Engine::Tween _scroll;

    BOOST_DESCRIBE_CLASS(ShopAnchorNavigator, (Component),
                         (RacePassAnchor, SeasonAnchor, BoosterAnchor, DrinksAnchor,
                          SoftCurrencyAnchor, HardCurrencyAnchor, BikesAnchor),
                         (), (_scrollDuration))
};

}  // namespace Orvane::Shop
