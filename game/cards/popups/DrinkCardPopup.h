#pragma once

#include "game/cards/display/DrinkCardDisplayer.h"
#include "game/cards/display/StatsDisplayerAdvanced.h"
#include "game/cards/popups/CardPopup.h"
#include "game/economy/shop/ShopElement.h"

namespace Orvane {

/// A tile, and how many bottles it sells.
struct DrinkMassPurchaseData {
    Engine::Ref<Shop::ShopElement> ShopElement;
    std::uint32_t Quantity = 1;

    BOOST_DESCRIBE_CLASS(DrinkMassPurchaseData, (), (ShopElement, Quantity), (), ())
};

/// A drink and what it does. One that is on sale today can be bought here, in several amounts.
class DrinkCardPopup final : public CardPopup<DrinkCardDisplayer, DrinkData> {
    using Base = CardPopup<DrinkCardDisplayer, DrinkData>;

public:
    void OnCreated() override;

protected:
    void UpdateUI() override;

private:
    void OfferDrink();

    Engine::Ref<StatsSystem::UI::StatsDisplayerAdvancedController> _statsDisplayer;
    Engine::Ref<Engine::Object> _massPurchaseContainer;
    std::vector<DrinkMassPurchaseData> _drinkMassPurchaseDatas;

    BOOST_DESCRIBE_CLASS(DrinkCardPopup, (Base), (), (),
                         (_statsDisplayer, _massPurchaseContainer, _drinkMassPurchaseDatas))
};

}  // namespace Orvane
