#pragma once

#include "engine/assets/Event.h"
#include "engine/base/Latest.h"
#include "engine/base/Waits.h"
#include "game/cards/display/RarityUtils.h"
#include "game/cards/display/StatsDisplayerAdvanced.h"
#include "game/cards/popups/CardPopup.h"
#include "game/cards/popups/UpgradeCardEvent.h"
#include "game/core/constants/K.h"
#include "game/core/text/Icon.h"
#include "game/core/text/ValueKeys.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/records/Inventory.h"
#include "game/records/economy/CurrencyUtils.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/rewards/shop/PurchaseEvent.h"
#include "game/ui/buttons/TouchButton.h"
#include "game/ui/toggles/BetterToggle.h"
#include "game/ui/toggles/TapBehind.h"

namespace Orvane {

enum class PopupState {
    NOT_OWNED,
    DEFAULT,
    UPGRADE,   // with what the next level brings
    PURCHASE,  // the shop sells it
    COMPARE,   // with those of the line-up
};

/// The popup of a card that levels up.
template <class TCardDisplayer, class UCardData>
class UpgradableCardPopup : public CardPopup<TCardDisplayer, UCardData>,
                            public Engine::IPointerClick {
    using Base = CardPopup<TCardDisplayer, UCardData>;

public:
    static constexpr std::string_view Optional[] = {"RarityBackground"};

    void OnCreated() override;
    void Hide() override;
    /// No button took it: whoever taps while it only waits to close has seen enough. If he taps a
    /// tab, the header or the footer behind it, he means that.
    void OnPointerClick(const Engine::PointerEvent& event) override;
    void SwitchToUpgradeMode();
    void PreviousState();
    /// Coins are counted at each tap: the player may have bought some meanwhile.
    void UpgradeItem();
    /// The stats as they will be at the highest level.
    void ToggleMaxStats(bool isOn);
    /// Of what the shop sells.
    void Purchase();

protected:
    /// None for a reward of another kind.
    virtual std::shared_ptr<UCardData> CardOf(const RewardSystem::Reward& reward) const = 0;
    virtual PopupState FirstState() const = 0;
    virtual void DisplayStats() = 0;
    /// Whether a button leads to more than the way out.
    virtual bool HasMoreToDo() const;
    void Prepare() override;
    void UpdateUI() override;

    const GameStateSystem::InventoryItemData* ItemData() const {
        return Record<Inventory>().Data->TryGetData(*this->LoadedData());
    }
    bool IsUpgradable() const {
        return ProgressionUtils::IsUpgradable(ItemData(), *this->LoadedData());
    }
    PopupState CurrentState() const { return _currentState; }
    void SetState(PopupState state) { _currentState = _previousState = state; }
    bool ShowsMaxStats() const { return _showsMaxStats; }
    StatsSystem::UI::StatsDisplayerAdvancedController& Stats() const { return *_statsDisplayer; }

private:
    /// His copies are spent: there is nothing more to do here, and nothing is offered any more.
    Engine::Task<> CloseAfterwards();
    Engine::Task<> ShowAsPurchase(Shop::PurchaseEvent event, std::shared_ptr<UCardData> card);

    Engine::Ref<StatsSystem::UI::StatsDisplayerAdvancedController> _statsDisplayer;
    Engine::Ref<Engine::Object> _notOwnedGroup;
    Engine::Ref<Engine::Object> _toUpdateButton;
    Engine::Ref<TouchButton> _upgradeButton;
    Engine::Ref<Engine::LocalizedText> _upgradeButtonText;
    Engine::Ref<TouchButton> _purchaseButton;
    Engine::Ref<Engine::LocalizedText> _purchaseButtonText;
    Engine::Ref<Engine::Object> _previousButton;
    Engine::Ref<Engine::Object> _closePlate;
    Engine::Ref<Engine::Image> _rarityBackground;
    Engine::Ref<Engine::LocalizedText> _rarityText;
    Engine::Ref<Engine::LocalizedText> _serieText;
    Engine::Ref<BetterToggle> _maxStatsToggle;
    PopupState _currentState = PopupState::NOT_OWNED;
    PopupState _previousState = PopupState::NOT_OWNED;
    bool _showsMaxStats = false;
    bool _isDone = false;  // it closes by itself in a moment
    Engine::Latest _closing{*this};
    std::function<void()> _onPurchase;
    Engine::Event<> _onUpgraded;

    BOOST_DESCRIBE_CLASS(
        UpgradableCardPopup, (Base),
        (SwitchToUpgradeMode, PreviousState, UpgradeItem, ToggleMaxStats, Purchase), (),
        (_statsDisplayer, _notOwnedGroup, _toUpdateButton, _upgradeButton, _upgradeButtonText,
         _purchaseButton, _purchaseButtonText, _previousButton, _closePlate, _rarityBackground,
         _rarityText, _serieText, _maxStatsToggle, _onUpgraded))
};

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::OnCreated() {
    Base::OnCreated();
    EventBus<Shop::PurchaseEvent>::Register(*this, [this](const Shop::PurchaseEvent& event) {
        if (const auto card = CardOf(*event.ShopElementData->Reward))
            ShowAsPurchase(event, card).Forget("a card that the shop sells");
    });
}

template <class TCardDisplayer, class UCardData>
Engine::Task<> UpgradableCardPopup<TCardDisplayer, UCardData>::ShowAsPurchase(
    Shop::PurchaseEvent event, std::shared_ptr<UCardData> card) {
    this->Hide();  // or another card would be shown than is sold
    co_await this->Show(card);
    if (!this->IsOpen() || this->LoadedData() != card) co_return;
    const Shop::Utils::Cost& cost = event.ShopElementData->Cost;
    _purchaseButtonText->AddOrUpdateVariable(
        "cost", fmt::format("{} {}", CurrencyUtils::GetCurrencyIconKey(cost.CurrencyType),
                            Utils::ToDisplayString(cost.Amount)));
    _onPurchase = event.OnPurchaseCompleted;
    SetState(PopupState::PURCHASE);
    UpdateUI();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::Purchase() {
    if (!this->IsOpen() || _currentState != PopupState::PURCHASE) return;
    this->Hide();
    if (const auto purchase = std::exchange(_onPurchase, nullptr)) purchase();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::Prepare() {
    const UCardData& card = *this->LoadedData();
    SetState(FirstState());
    _showsMaxStats = false;
    _maxStatsToggle->SetState(false, false);
    _serieText->AddOrUpdateVariable("number", fmt::format("{}+", card.SerieID));
    _rarityText->SetKey(std::string(Keys::GetRarityLocaKey(card.Rarity)));
    if (_rarityBackground) _rarityBackground->SetSprite(RarityUtils::Background(card.Rarity));
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::UpdateUI() {
    const UCardData& card = *this->LoadedData();
    const bool isUpgradable = IsUpgradable();
    // No pack has a card of a later series.
    _notOwnedGroup->SetActive(_currentState == PopupState::NOT_OWNED &&
                              !this->CardDisplayer().Locked());
    const bool isSold = _currentState == PopupState::PURCHASE;
    _purchaseButton->GetObject().SetActive(isSold);
    this->CardDisplayer().SetIsOffered(isSold);
    _toUpdateButton->SetActive(isUpgradable && !isSold && _currentState != PopupState::UPGRADE);
    // After the last level it keeps its place, so that no other button comes under the finger.
    _upgradeButton->GetObject().SetActive(_currentState == PopupState::UPGRADE);
    _upgradeButton->SetInteractable(isUpgradable);
    if (isUpgradable)
        _upgradeButtonText->AddOrUpdateVariable(
            "cost", fmt::format("{} {}", UI::TextIcons::Icon::Soft,
                                Utils::ToDisplayString(
                                    ProgressionUtils::GetRequiredSoftCurrency(ItemData(), card))));
    _previousButton->SetActive(isUpgradable && _currentState != _previousState);
    // Text alone is a quiet way out beside other buttons, and by itself looks switched off.
    _closePlate->SetActive(!HasMoreToDo());
    DisplayStats();
}

template <class TCardDisplayer, class UCardData>
bool UpgradableCardPopup<TCardDisplayer, UCardData>::HasMoreToDo() const {
    const bool isOnlyRead =
        _currentState == PopupState::NOT_OWNED || _currentState == PopupState::DEFAULT;
    return !isOnlyRead || IsUpgradable();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::SwitchToUpgradeMode() {
    if (_currentState == PopupState::UPGRADE || !IsUpgradable()) return;
    _previousState = std::exchange(_currentState, PopupState::UPGRADE);
    UpdateUI();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::PreviousState() {
    if (_currentState == PopupState::NOT_OWNED) return;
    _currentState = _previousState;
    UpdateUI();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::UpgradeItem() {
    const std::shared_ptr<UCardData> card = this->LoadedData();
    const std::uint32_t before = ProgressionUtils::GetLevel(*card);
    this->CardDisplayer().UpgradeItem();
    if (ProgressionUtils::GetLevel(*card) == before) return;
    _upgradeButton->RestAgain();  // the next level costs more
    _onUpgraded.Raise();
    if (!IsUpgradable()) CloseAfterwards().Forget("closing a card's popup");
    if (!_showsMaxStats) Stats().CountUpFrom(*card, before);
    EventBus<UpgradeCardEvent>::Raise({.CardDataType = card->Type()});
}

template <class TCardDisplayer, class UCardData>
Engine::Task<> UpgradableCardPopup<TCardDisplayer, UCardData>::CloseAfterwards() {
    constexpr float ToSeeTheNewLevel = 1.8f;  // s
    const auto run = _closing.Begin();
    _isDone = true;
    co_await Engine::GameDelay(ToSeeTheNewLevel, this->DestructionToken());
    if (run.IsOutdated()) co_return;
    Hide();
    if (const auto animator = this->Animator()) animator->Play("CloseByItself");
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::OnPointerClick(
    const Engine::PointerEvent& event) {
    if (!_isDone) return;
    // First, since packs that waited for the card open on a page of their own.
    TapBehind(this->GetObject(), event);
    Hide();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::Hide() {
    _closing.Drop();
    _isDone = false;
    Base::Hide();
}

template <class TCardDisplayer, class UCardData>
void UpgradableCardPopup<TCardDisplayer, UCardData>::ToggleMaxStats(bool isOn) {
    _showsMaxStats = isOn;
    if (this->LoadedData()) DisplayStats();
}

}  // namespace Orvane
