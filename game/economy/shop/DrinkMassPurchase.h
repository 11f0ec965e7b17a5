#pragma once

#include "game/economy/shop/ShopElement.h"

namespace Orvane::Shop {

/// A tile, and how many times it sells what the shop offers for one price.
struct DrinkMassPurchaseData {
    Engine::Ref<Shop::ShopElement> ShopElement;
    std::uint32_t Quantity = 1;

    BOOST_DESCRIBE_CLASS(DrinkMassPurchaseData, (), (ShopElement, Quantity), (), ())
};

/// Sells the drink whose popup is open, in several amounts, if the shop has it today.
class DrinkMassPurchase final : public Engine::Component {
public:
    void OnCreated() override;

private:
    void LoadFromDrinkShop(std::uint16_t drinkID, Utils::ShopType shopType);

    Engine::Ref<Engine::Object> _massPurchaseContainer;
    std::vector<DrinkMassPurchaseData> _drinkMassPurchaseDatas;

    BOOST_DESCRIBE_CLASS(DrinkMassPurchase, (Component), (), (),
                         (_massPurchaseContainer, _drinkMassPurchaseDatas))
};

}  // namespace Orvane::Shop
