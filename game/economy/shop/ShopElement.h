#pragma once

#include "engine/ui/Label.h"
#include "game/cards/display/RewardHelper.h"
#include "game/rewards/shop/ShopElementData.h"
#include "game/rewards/shop/ShopType.h"
#include "game/ui/buttons/TouchButton.h"

namespace Orvane::Shop {

/// A tile of the shop: the card, how many are left, and the price.
class ShopElement final : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"MysteryGroup"};

    void OnCreated() override;
    /// It may be set up again with another offer.
    void InitializeShopElement(std::shared_ptr<ShopElementData> offer, Utils::ShopType shopType);
    void OpenPurchasePopup();

private:
    void UpdateVisual();
    void SetPrice();
    void SetQuantity();
    bool IsLeft() const;
    bool IsPresent() const;
    /// A drink is sold in its own popup, in several amounts, each of which has its price.
    bool LeadsToDrink() const;
    /// With all its stats: a rider or part that neither the day nor the season offers.
    bool IsShownLarge() const;

    Engine::Share<RewardSystem::RewardHelper> _rewardHelper;
    Engine::Ref<TouchButton> _button;
    Engine::Ref<Engine::Label> _priceText;
    Engine::Ref<Engine::Object> _header;
    Engine::Ref<Engine::Label> _quantityText;
    Engine::Ref<Engine::Object> _cardContainer;
    Engine::Ref<Engine::Object> _lockedGroup;
    Engine::Ref<Engine::Object> _mysteryGroup;  // over the day's present

    std::shared_ptr<ShopElementData> _shopElementData;
    Utils::ShopType _shopType = Utils::ShopType::NONE;

    BOOST_DESCRIBE_CLASS(ShopElement, (Component), (OpenPurchasePopup), (),
                         (_rewardHelper, _button, _priceText, _header, _quantityText,
                          _cardContainer, _lockedGroup, _mysteryGroup))
};

}  // namespace Orvane::Shop
