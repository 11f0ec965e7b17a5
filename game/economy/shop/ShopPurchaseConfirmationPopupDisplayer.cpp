/*
 * Asks for confirmation of a purchase and carries it out. ConfirmPurchaseEvent starts Show, which
 * keeps the event in _pending and opens the popup with its button off until the card has loaded.
 * Confirm sells what is pending, and Hide empties _pending, which tells the other methods that the
 * popup is closed. A change of page hides it, and so does a change of DailyData or CurrencyData
 * that takes the offer off sale or out of reach.
 */
#include "game/economy/shop/ShopPurchaseConfirmationPopupDisplayer.h"

#include "engine/scene/Register.h"
#include "game/cards/display/RarityUtils.h"
#include "game/cards/popups/BoosterDropPopupEvents.h"
#include "game/core/events/EventBus.h"
#include "game/core/text/ValueKeys.h"
#include "game/core/utils/IntExtensions.h"
#include "game/economy/shop/PriceText.h"
#include "game/economy/shop/Purchase.h"
#include "game/records/CurrencyData.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/SeriesPlayerData.h"
#include "game/rewards/boosters/BoosterDatabase.h"
#include "game/rewards/shop/ShopDatabases.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"
#include "game/ui/pages/MainMenuCategoryChangedEvent.h"

namespace Orvane {

REGISTER_COMPONENT(ShopPurchaseConfirmationPopupDisplayer);

void ShopPurchaseConfirmationPopupDisplayer::OnCreated() {
    EventBus<Shop::ConfirmPurchaseEvent>::Register(
        *this, [this](const auto& event) { Show(event).Forget("the popup of a purchase"); });
    EventBus<MainMenuCategoryChangedEvent>::Register(*this, [this] { Hide(); });
    Record<DailyData>().OnBecomeDirty.Add(*this, [this] { HideWhenGone(); });
    Record<CurrencyData>().OnBecomeDirty.Add(*this, [this] { HideWhenGone(); });
}

// Takes the event by value, because the coroutine goes on after the listener's reference has
// ended.
Engine::Task<> ShopPurchaseConfirmationPopupDisplayer::Show(Shop::ConfirmPurchaseEvent event) {
    const auto run = _loading.Begin();
    _pending = event;
    const std::shared_ptr<RewardSystem::Reward> reward = event.ShopElementData->Reward;
    // Nothing is bought before it is shown.
    _confirmButton->SetInteractable(false);
    _price->SetText(Shop::PriceText(event.ShopElementData->Cost, true));
    _rewardDisplayerParent->DestroyChildren();
    auto& card = _rewardHelper->GetRewardDisplayerInstance(*reward, *_rewardDisplayerParent);
    _frame->LoadRewardDisplayer(card);
    _boosterInfoButton->SetActive(reward->DataType() == DataType::BOOSTER);
    ShowStats(*reward);
    Open();
    co_await card.Load(reward);
    // A newer Show destroys this card with the rest of the parent's children, and Hide drops the
    // run, so the card mustn't be touched before this check.
    if (run.IsOutdated()) co_return;
    Describe(*reward, card.GetRewardInfo());
    _confirmButton->SetInteractable(Shop::IsPurchasable(event.ShopElementData->Cost));
}

void ShopPurchaseConfirmationPopupDisplayer::Describe(const RewardSystem::Reward& reward,
                                                      const RewardSystem::RewardInfo& info) {
    // A rider's name is no text's key, and stands as it is.
    _title->SetKey(info.RewardName);
    _rarityParent->SetActive(info.Rarity.has_value());
    if (info.Rarity) {
        _rarityText->SetKey(std::string(Keys::GetRarityLocaKey(*info.Rarity)));
        _rarityBackgroundImage->SetSprite(RarityUtils::Background(*info.Rarity));
    }
    _duplicatesText->GetObject().SetActive(RewardSystem::RewardHelper::ShouldShowQuantity(&reward));
    _duplicatesText->SetText(Utils::ToQuantity(info.Amount));
}

// At most one of the two displays is shown: a part hides the rider's and shows its own if the
// database finds it, and a booster hides both.
void ShopPurchaseConfirmationPopupDisplayer::ShowStats(const RewardSystem::Reward& reward) {
    const auto show = [&](StatsSystem::UI::StatsDisplayerAdvancedController& stats, DataType kind,
                          const auto& cards) {
        const auto card = reward.DataType() == kind ? cards.Find(reward.ID()) : nullptr;
        stats.GetObject().SetActive(card != nullptr);
        if (card) stats.Display(*card);
    };
    show(*_riderStats, DataType::PILOT, *PilotDatabase::GetInstance());
    show(*_partStats, DataType::PART, *BikePartDatabase::GetInstance());
}

void ShopPurchaseConfirmationPopupDisplayer::Confirm() {
    // A copy, since Hide empties _pending before the sale.
    const Shop::ConfirmPurchaseEvent pending = _pending;
    if (!pending.ShopElementData) {
        Engine::Log::Error("No Shop Element Data !");
        return Hide();
    }
    if (!Shop::IsPurchasable(pending.ShopElementData->Cost)) return;
    // Comes before the sale, which changes CurrencyData: HideWhenGone then finds nothing pending.
    // A second tap finds nothing to buy either.
    Hide();
    Shop::Purchase(pending.ShopElementData, pending.ShopType);
}

void ShopPurchaseConfirmationPopupDisplayer::Hide() {
    // Emptying and testing in one step makes a second call do nothing, even one made while the
    // first is still closing the popup.
    if (!std::exchange(_pending, {}).ShopElementData) return;
    _loading.Drop();
    _confirmButton->SetInteractable(false);  // under a second finger
    Popup::Hide();
}

// Meant for a pack alone, as the reward's ID is looked up among the boosters; Show displays
// _boosterInfoButton only for that kind.
void ShopPurchaseConfirmationPopupDisplayer::ShowPackContent() {
    if (!_pending.ShopElementData) return;
    const std::uint16_t pack = _pending.ShopElementData->Reward->ID();
    EventBus<OnRequestBoosterDropPopup>::Raise(
        {.BoosterData = Boosters::BoosterDatabase::GetInstance()->GetDataByID(pack),
         .SerieID = Record<SeriesPlayerData>().GetMostAdvancedSerieID()});
}

void ShopPurchaseConfirmationPopupDisplayer::HideWhenGone() {
    const std::shared_ptr<Shop::ShopElementData> offer = _pending.ShopElementData;
    if (!offer) return;
    if (!Shop::IsOnSale(*offer, _pending.ShopType) || !Shop::IsPurchasable(offer->Cost)) Hide();
}

}  // namespace Orvane
