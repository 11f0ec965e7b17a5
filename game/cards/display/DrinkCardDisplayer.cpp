/*
 * Shows a drink with its background, its stats and a count or a shop text. Display sets the
 * background and leaves picture and name to the base class, which calls the overridden UpdateUI
 * once the picture is there; Load gets there from a reward. Shop reloads, a new day, a change of
 * language and SetChosen run UpdateUI again.
 */
#include "game/cards/display/DrinkCardDisplayer.h"

#include "engine/animation/Tweens.h"
#include "engine/assets/Localisation.h"
#include "engine/base/Log.h"
#include "engine/scene/Register.h"
#include "game/cards/display/OwnReward.h"
#include "game/core/events/EventBus.h"
#include "game/records/DailyData.h"
#include "game/rewards/DrinkReward.h"
#include "game/rewards/shop/IsDrinkOnSale.h"
#include "game/rewards/shop/ShopReloadEvent.h"
#include "game/tables/cards/DrinkDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(DrinkCardDisplayer);

void DrinkCardDisplayer::OnCreated() {
    const auto update = [this] {
        // UpdateUI reads the row, and these events can come before the first Display has set one.
        if (Item()) UpdateUI();
    };
    EventBus<Shop::ShopReloadEvent>::Register(*this, [update](const Shop::ShopReloadEvent& event) {
        if (event.DataType == DataType::DRINK) update();
    });
    // A new day sells other drinks.
    Record<DailyData>().OnBecomeDirty.Add(*this, update);
    Engine::Localisation::LocaleSelected().Add(*this, [update](const auto&) { update(); });
}

Engine::Task<> DrinkCardDisplayer::Display(Row drink) {
    _backgroundImage->Material = _cardVisualHelper->GetBackgroundMaterialForRarity(drink->Rarity);
    return DataDisplayer::Display(std::move(drink));
}

Engine::Task<> DrinkCardDisplayer::Load(std::shared_ptr<RewardSystem::Reward> reward) {
    const auto own = RewardSystem::OwnReward<RewardSystem::DrinkReward>(*this, reward);
    if (!own) co_return;
    _rewardInfo = co_await own->GetRewardInfo();
    if (!IsAlive()) co_return;
    co_await Display(DrinkDatabase::GetInstance()->GetDataByID(own->DrinkID));
}

void DrinkCardDisplayer::UpdateUI() {
    DataDisplayer::UpdateUI();
    if (_duplicates) {
        _duplicates->GetObject().SetActive(!DontShowQuantity);
        _duplicates->SetText(Quantity());
    }
    DisplayStats();
}

void DrinkCardDisplayer::SetChosen(int copies) {
    // The exchange stores the new number and yields the old one, so asking for the same number
    // again redraws nothing.
    if (std::exchange(_chosen, copies) != copies && Item()) UpdateUI();
}

void DrinkCardDisplayer::PointToQuantity() {
    if (!_duplicates) return;
    // A punch still running is finished first, so that two never pull at the label's scale
    // together.
    _punch.CompleteQuietly();
    _punch = Engine::Tweens::PunchScale(_duplicates->GetObject(), {0.5f, 0.5f, 0}, 0.5f);
}

std::string DrinkCardDisplayer::Quantity() const {
    if (ShowOnlyQuantity) return std::to_string(_rewardInfo.Amount);
    const int owned = ItemData() ? static_cast<int>(ItemData()->Duplicates) : 0;
    // With 5 owned and 2 chosen the label says 3; with 2 owned and 2 chosen none are left, and it
    // offers to buy if the drink is on sale and the card allows it.
    if (owned > _chosen) return std::to_string(owned - _chosen);
    const bool isForSale = _showBuyIfNoDuplicates && Shop::IsDrinkOnSale(Item()->ID);
    return Engine::Localisation::TextOf(isForSale ? "Generic.Buy" : "Generic.None");
}

void DrinkCardDisplayer::DisplayStats() {
    // Rows left over from a drink with more stats are hidden: with 2 stats and 4 displayers, those
    // at index 2 and 3.
    for (std::size_t unused = Item()->Stats.Size(); unused < _statsDisplayers.size(); ++unused)
        _statsDisplayers[unused]->GetObject().SetActive(false);
    std::size_t row = 0;
    for (const auto& [type, value] : Item()->Stats) {
        if (row == _statsDisplayers.size()) {
            Engine::Log::Warning("Not enough StatsDisplayers to display all stats for drink: " +
                                 Item()->NameKey);
            return;
        }
        _statsDisplayers[row]->GetObject().SetActive(true);
        _statsDisplayers[row++]->Display(type, static_cast<float>(value));
    }
}

}  // namespace Orvane
