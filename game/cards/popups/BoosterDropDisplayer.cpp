/*
 * Lists what a booster can hold, in five categories. Show writes the name and the quantity ranges
 * at once, since the booster carries them itself, while FillDropLists waits for the entries of the
 * series and builds the rows. Fill turns weights into rates within one category, so each
 * category's rates add up on their own. Closing raises its event only after a short delay.
 */
#include "game/cards/popups/BoosterDropDisplayer.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>

#include "engine/assets/RegisterData.h"
#include "engine/base/Waits.h"
#include "engine/scene/Register.h"
#include "game/core/events/EventBus.h"
#include "game/core/utils/SceneObjectExtensions.h"

namespace Orvane {

REGISTER_COMPONENT(BoosterDropDisplayer);
REGISTER_DATA(DropDisplayerHelper);

using namespace std::chrono_literals;
using Boosters::BoosterData;

void BoosterDropDisplayer::OnCreated() {
    EventBus<OnRequestBoosterDropPopup>::Register(*this, &BoosterDropDisplayer::Show);
}

void BoosterDropDisplayer::Show(const OnRequestBoosterDropPopup& event) {
    const BoosterData& booster = *event.BoosterData;
    Open();
    _boosterName->AddOrUpdateVariable("name", booster.NameKey);
    _boosterName->AddOrUpdateVariable("number", std::to_string(event.SerieID));
    ShowQuantity(_riders, {booster.MinRider, booster.MaxRider});
    ShowQuantity(_parts, {booster.MinPart, booster.MaxPart});
    ShowQuantity(_drinks, {booster.MinDrink, booster.MaxDrink});
    ShowQuantity(_soft, {booster.MinSoft, booster.MaxSoft});
    ShowQuantity(_hard, {booster.MinHard, booster.MaxHard});
    FillDropLists(event.BoosterData, event.SerieID).Forget("the content of a pack");
}

std::string BoosterDropDisplayer::FormatRange(int min, int max) {
    return min == max ? std::to_string(min) : fmt::format("{} - {}", min, max);
}

void BoosterDropDisplayer::ShowQuantity(const DropCategory& category, Quantity quantity) const {
    category.Sample->AddOrUpdateVariable("quantity", FormatRange(quantity.Min, quantity.Max));
}

// The booster comes by value, so the coroutine shares its ownership and it stays alive over the
// waits.
Engine::Task<> BoosterDropDisplayer::FillDropLists(std::shared_ptr<const BoosterData> booster,
                                                   std::uint16_t serieID) {
    // A newer call begins a run of its own and outdates this one, which then has to stop before it
    // adds rows to the newer list.
    const auto run = _filling.Begin();
    // Old rows go before the first wait, so the last pack's content isn't seen under the new name.
    // Fill shows again the sections that have entries.
    for (const DropCategory* category : {&_riders, &_parts, &_drinks, &_soft, &_hard}) {
        category->Container->DestroyChildren();
        Utils::SetParentActive(*category->Container, false);
    }
    _busy->SetActive(true);
    const auto riders = booster->GetPilotDropEntry(serieID);
    const auto parts = booster->GetPartDropEntry(serieID);
    const auto drinks = booster->GetDrinkDropEntry(serieID);
    const auto soft = booster->GetSoftCurrencyDropEntry(serieID);
    const auto hard = booster->GetHardCurrencyDropEntry(serieID);
    co_await riders;
    co_await parts;
    co_await drinks;
    co_await soft;
    co_await hard;
    // An outdated run leaves _busy alone, because the newer one may still be loading.
    if (run.IsOutdated()) co_return;
    _busy->SetActive(false);

    const auto& cardRow = _dropDisplayerHelper->GetCardDropDisplayer();
    const auto& currencyRow = _dropDisplayerHelper->GetCurrencyDropDisplayer();
    Fill<CardDropDisplayer>(_riders, riders.Result(), cardRow);
    Fill<CardDropDisplayer>(_parts, parts.Result(), cardRow);
    Fill<CardDropDisplayer>(_drinks, drinks.Result(), cardRow);
    Fill<CurrencyDropDisplayer>(_soft, soft.Result(), currencyRow);
    Fill<CurrencyDropDisplayer>(_hard, hard.Result(), currencyRow);
    co_await Engine::NextFrame();  // its length is known then
    // Another pack may have been asked for during that frame, so the run is checked once more
    // before the list is scrolled.
    if (!run.IsOutdated()) _scrollView->SetNormalisedPosition({0, 1});
}

// The entries are a copy of the task's result, so sorting them and writing their rates changes
// nothing outside.
template <class TRow, class TEntry>
void BoosterDropDisplayer::Fill(const DropCategory& category, std::vector<TEntry> entries,
                                const Engine::Share<Engine::Template>& row) const {
    float total = 0;
    for (const TEntry& entry : entries)
        total += entry.Weight;
    // Likeliest first; entries of equal weight keep the order they came in.
    std::ranges::stable_sort(entries, std::greater<>(), &TEntry::Weight);
    Utils::SetParentActive(*category.Container, !entries.empty());
    for (TEntry& entry : entries) {
        // Weights of 3 and 1 give rates of 0.75 and 0.25. If all weights are 0 the rate is 0,
        // which avoids a division by zero.
        entry.DropRate = total > 0 ? entry.Weight / total : 0;
        row->Copy<TRow>(*category.Container).Display(entry);
    }
}

void BoosterDropDisplayer::Hide() {
    // The override returns nothing and can't wait, so the delayed part lives in Close.
    Close().Forget("the content of a pack");
}

Engine::Task<> BoosterDropDisplayer::Close() {
    // The qualified call matters: a plain Hide() would come back to the override above and start
    // Close again without end.
    Popup::Hide();
    co_await Engine::Delay(200ms);
    EventBus<OnCloseBoosterDropPopup>::Raise();
}

}  // namespace Orvane
