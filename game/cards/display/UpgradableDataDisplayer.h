/*
 * Shows a card of type T with its level, experience, upgrade mark, locks and equipped mark, and
 * lets the player upgrade it. Display resets what belongs to the previous card and hands the row
 * to DataDisplayer, while UpdateUI derives the parts from the item, the player's data and the
 * _isOffered flag. OnStarted ties changes of currency, series and teams to the updates they call
 * for. A derived class supplies IsEquipped. A level that rises between two updates of the same
 * card sets off an animation.
 */
#pragma once

#include <fmt/format.h>

#include "engine/animation/Sequence.h"
#include "engine/animation/Tweens.h"
#include "engine/assets/Event.h"
#include "engine/scene/Template.h"
#include "game/cards/display/CardExperienceDisplayer.h"
#include "game/cards/display/CardVisualHelper.h"
#include "game/cards/display/DataDisplayer.h"
#include "game/cards/display/IRewardDisplayer.h"
#include "game/cards/packs/CardParticlePlayer.h"
#include "game/core/constants/UIColors.h"
#include "game/records/AllTeamsData.h"
#include "game/records/CurrencyData.h"
#include "game/records/Inventory.h"
#include "game/records/SeriesPlayerData.h"
#include "game/records/inventory/ProgressionUtils.h"

namespace Orvane {

/// A card that levels up: a rider's or a part's.
template <class T>
class UpgradableDataDisplayer : public DataDisplayer<T>,
                                public RewardSystem::IRewardDisplayer,
                                public RewardSystem::IUpgradableRewardDisplayer {
public:
    using typename DataDisplayer<T>::Row;
    static constexpr std::string_view Optional[] = {
        "Footer",        "Level",   "LevelUpIcon", "SerieNumber", "ExperienceDisplayer",
        "LevelUpEffect", "Equipped"};

    void OnStarted() override;
    Engine::Task<> Display(Row item) override;
    void DisplayAsUnavailable() override;
    /// What is sold, won or given is seen whole, though the player lacks it. Others that he lacks
    /// may be outlines.
    void SetIsOffered(bool isOffered);
    /// One level up, if the player can pay for it.
    void UpgradeItem();
    // Apart from UpdateUI so that a change of the teams can redraw this mark alone. Without an
    // item it hides the mark.
    void UpdateEquippedState();

    void SetInventorySnapshot(std::string inventorySnapshot) override {
        _inventorySnapshot = std::move(inventorySnapshot);
    }
    void SetExperienceDisplayer(CardExperienceDisplayer* experienceDisplayer) override;
    Engine::RectTransform& Transform() const override {
        return Engine::RectTransform::Of(this->GetObject());
    }
    const RewardSystem::RewardInfo& GetRewardInfo() const override { return _rewardInfo; }

protected:
    void UpdateUI() override;
    /// Whether the player's team rides with it.
    virtual bool IsEquipped() const = 0;
    /// What is offered is seen large.
    Engine::Task<Engine::Share<Engine::Picture>> LoadVisual() override {
        // The flag is read when the picture is requested, so setting it later does not alter a
        // request already made.
        return _isOffered ? this->Item()->GetSpriteAsync() : this->Item()->GetSmallSpriteAsync();
    }
    void SetRewardInfo(RewardSystem::RewardInfo info) { _rewardInfo = std::move(info); }
    bool IsOffered() const { return _isOffered; }

private:
    /// Only a black shape of what it shows.
    void SetVisualHidden(bool isHidden);
    void UpdateUpgradeMark();
    void UpdateLocks();
    /// Whoever looks on sees that the card has become better: it swells, and its badge lands.
    void CelebrateNewLevel();

    Engine::Share<CardVisualHelper> _cardVisualHelper;
    Engine::Ref<Engine::Image> _backgroundImage;
    std::vector<Engine::Ref<Engine::Image>> _edges;  // of light, behind a black shape
    Engine::Ref<Engine::Object> _footer;
    Engine::Ref<Engine::Label> _level;
    Engine::Ref<Engine::Object> _levelUpIcon;
    Engine::Ref<Engine::Object> _equipped;
    Engine::Ref<CardExperienceDisplayer> _experienceDisplayer;
    Engine::Share<Engine::Template> _levelUpEffect;
    /// Cards that the player lacks are outlines.
    bool _canBeDisplayedLocked = false;
    bool _isOffered = false;
    std::vector<Engine::Ref<Engine::Object>> _notFound;  // on one that can be won already
    std::vector<Engine::Ref<Engine::Object>> _locked;    // on one of a later series
    Engine::Ref<Engine::LocalizedText> _serieNumber;
    std::string _inventorySnapshot;
    RewardSystem::RewardInfo _rewardInfo;
    // CelebrateNewLevel compares this with the current level. Display sets it back to 0 so that
    // the next card's level does not count as a rise.
    std::uint32_t _shownLevel = 0;  // none before the present card's first
    Engine::Tween _celebration;
    Engine::Event<> _onAvailableUpgradeFinished;  // one of the team has had its last upgrade

    BOOST_DESCRIBE_CLASS(UpgradableDataDisplayer, (DataDisplayer<T>),
                         (UpgradeItem, UpdateEquippedState), (),
                         (_cardVisualHelper, _backgroundImage, _edges, _footer, _level,
                          _levelUpIcon, _experienceDisplayer, _levelUpEffect, _canBeDisplayedLocked,
                          _notFound, _locked, _serieNumber, _equipped, _onAvailableUpgradeFinished))
};

template <class T>
void UpgradableDataDisplayer<T>::OnStarted() {
    // What it costs and where it is locked changes without a change of the card.
    const auto& state = GameStateSystem::GameState::Current();
    // Only the upgrade mark is redrawn here; the item is tested first because UpdateUpgradeMark
    // dereferences it.
    state.CurrencyData->OnBecomeDirty.Add(*this, [this] {
        if (this->Item()) UpdateUpgradeMark();
    });
    // An owned card is left as it is; one that the player lacks is redrawn in full, since its
    // locks may have changed.
    state.SeriesPlayerData->OnBecomeDirty.Add(*this, [this] {
        if (this->Item() && !this->Owned()) UpdateUI();
    });
    state.AllTeamsData->OnBecomeDirty.Add(*this, [this] { UpdateEquippedState(); });
}

template <class T>
Engine::Task<> UpgradableDataDisplayer<T>::Display(Row item) {
    // Takes away the black shape, the edges and the not-found marks that the previous card may
    // have left.
    SetVisualHidden(false);
    _shownLevel = 0;
    _backgroundImage->Material = _cardVisualHelper->GetBackgroundMaterialForRarity(item->Rarity);
    // The rarity is read above because the row is moved from here. This function is no coroutine,
    // so the reset has already run when the caller gets the task.
    return DataDisplayer<T>::Display(std::move(item));
}

template <class T>
void UpgradableDataDisplayer<T>::DisplayAsUnavailable() {
    DataDisplayer<T>::DisplayAsUnavailable();
    SetVisualHidden(true);
    // The background is that of a common card, whatever the rarity of the item.
    _backgroundImage->Material = _cardVisualHelper->GetBackgroundMaterialForRarity(Rarity::COMMON);
    if (_levelUpIcon) _levelUpIcon->SetActive(false);
    if (_level) _level->SetText("???");
    if (_experienceDisplayer) _experienceDisplayer->GetObject().SetActive(false);
}

template <class T>
void UpgradableDataDisplayer<T>::SetIsOffered(bool isOffered) {
    // std::exchange stores the new value and returns the old one, so a repeated call with the same
    // value redraws nothing.
    const bool hasChanged = std::exchange(_isOffered, isOffered) != isOffered;
    if (hasChanged && this->Item()) UpdateUI();
}

// Tinted black, the sprite shows no more than its shape, and the edges take the same sprite so
// that they fit that shape. Without an item they get the colour for COMMON.
template <class T>
void UpgradableDataDisplayer<T>::SetVisualHidden(bool isHidden) {
    this->Image().Color = isHidden ? Engine::Color{0, 0, 0, 1} : Engine::Color{1, 1, 1, 1};
    const Rarity rarity = this->Item() ? this->Item()->Rarity : Rarity::COMMON;
    for (const auto& edge : _edges) {
        edge->GetObject().SetActive(isHidden);
        edge->SetSprite(this->Image().Sprite);
        edge->Color = _cardVisualHelper->GetEdgeColorForRarity(rarity);
    }
    if (isHidden) return;
    // A card seen in full carries no not-found marks, so those that UpdateLocks may have turned on
    // go off again.
    for (const auto& mark : _notFound)
        mark->SetActive(false);
}

template <class T>
void UpgradableDataDisplayer<T>::SetExperienceDisplayer(
    CardExperienceDisplayer* experienceDisplayer) {
    // A display that is replaced gets hidden. UpdateUI passes in the current one again to refresh
    // it, and that one must stay visible.
    if (_experienceDisplayer && _experienceDisplayer != experienceDisplayer)
        _experienceDisplayer->GetObject().SetActive(false);
    _experienceDisplayer = experienceDisplayer;
    // Without an item the new display is kept but not filled; the next UpdateUI does that.
    if (!experienceDisplayer || !this->Item()) return;
    experienceDisplayer->Display(this->ItemData(), this->Item(),
                                 _cardVisualHelper->GetGradientForRarity(this->Item()->Rarity));
}

// Needs an item. Nothing happens at the highest level or when InventoryData refuses the upgrade.
// The teams are updated only after a success, and the event comes last, for an equipped card that
// can't be upgraded further.
template <class T>
void UpgradableDataDisplayer<T>::UpgradeItem() {
    if (ProgressionUtils::IsMaxLevel(this->ItemData())) return;
    if (!InventoryData::UpgradeItem(*this->Item())) return;
    AllTeamsData::UpdateData(this->Item()->ID, this->Item()->Type());
    if (IsEquipped() && !ProgressionUtils::IsUpgradable(this->ItemData(), *this->Item()))
        _onAvailableUpgradeFinished.Raise();
}

template <class T>
void UpgradableDataDisplayer<T>::UpdateEquippedState() {
    // An offered card shows no equipped mark, even if the team uses that item. The item is tested
    // before IsEquipped is asked, so an override is not called from here without one.
    if (_equipped) _equipped->SetActive(!_isOffered && this->Item() && IsEquipped());
}

template <class T>
void UpgradableDataDisplayer<T>::UpdateUI() {
    DataDisplayer<T>::UpdateUI();
    SetExperienceDisplayer(_experienceDisplayer.Get());
    if (_footer) _footer->SetActive(!this->Locked());
    if (_level) {
        _level->SetText(
            fmt::format("<font=GameText-Bold SDF><size=125%>LVL</size></font> "
                        "<font=GameDisplay-Bold SDF>{}</font>",
                        this->Level()));
        _level->GetObject().SetActive(this->Owned());
    }
    UpdateUpgradeMark();
    CelebrateNewLevel();
    if (_canBeDisplayedLocked) UpdateLocks();
    // Has to follow UpdateLocks, because it turns the not-found marks off when the card is seen in
    // full. Black are only cards that the player lacks, that may be outlines and that are not on
    // offer.
    SetVisualHidden(!this->Owned() && _canBeDisplayedLocked && !_isOffered);
    UpdateEquippedState();
}

// Needs an item, which it dereferences. The green level and the icon follow the same answer, so
// they agree.
template <class T>
void UpgradableDataDisplayer<T>::UpdateUpgradeMark() {
    const bool canUpgrade = ProgressionUtils::CanUpgrade(this->ItemData(), *this->Item());
    if (_level) _level->Color = canUpgrade ? UIColors::PositiveGreen : Engine::Color{1, 1, 1, 1};
    if (_levelUpIcon) _levelUpIcon->SetActive(canUpgrade);
}

template <class T>
void UpgradableDataDisplayer<T>::CelebrateNewLevel() {
    // The new level is stored in any case, so a rise while the card is inactive is not celebrated
    // later. Going from 3 to 4 celebrates; going from 0 to 3, the first level shown, does not.
    const std::uint32_t before = std::exchange(_shownLevel, this->Level());
    if (before == 0 || _shownLevel <= before || !this->GetObject().IsActiveInScene()) return;
    // A swell still running is ended before the scale is read, or else a half-swollen size would
    // become the new resting size.
    _celebration.Complete();
    Engine::Object& card = this->GetObject();
    const Engine::Vector3 rest = card.LocalScale();
    _celebration =
        Engine::Sequence(*this)
            .Append(Engine::Tweens::ScaleTo(card, rest * 1.1f, 0.16f))
            .Append(Engine::Tweens::ScaleTo(card, rest, 0.3f, {.Ease = Engine::Ease::OutBack}));
    if (_level) {
        Engine::Object& badge = _level->GetObject();
        // The badge starts at three times its size and lands after 0.28 s, while the card takes
        // 0.46 s to swell by a tenth and settle.
        badge.SetLocalScale(Engine::Vector3::One * 3);
        Engine::Tweens::ScaleTo(badge, 1, 0.28f, {.Ease = Engine::Ease::InQuad});
    }
    if (_levelUpEffect)
        _levelUpEffect->Copy<CardParticlePlayer>(this->GetObject())
            .PlayOnce()
            .Forget("a new level's effect");
}

template <class T>
void UpgradableDataDisplayer<T>::UpdateLocks() {
    const bool isLocked = this->Locked();
    if (_serieNumber)
        _serieNumber->AddOrUpdateVariable("number", std::to_string(this->Item()->SerieID));
    for (const auto& mark : _locked)
        mark->SetActive(isLocked);
    // A locked card shows only the marks above, one that is neither locked nor owned shows only
    // these, and an owned one that is not locked shows neither.
    for (const auto& mark : _notFound)
        mark->SetActive(!isLocked && !this->Owned());
}

}  // namespace Orvane
