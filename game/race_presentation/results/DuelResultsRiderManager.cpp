/*
 * Puts the four riders side by side. Load fills the stat rows first, then goes through the riders
 * for tyre wear, bonuses, drinks and cards, and returns a task for the cards alone. Cards,
 * durability labels and the values of each stat share the index of DuelPilots, so each of these
 * lists needs four entries in that order.
 */
#include "game/race_presentation/results/DuelResultsRiderManager.h"

#include <algorithm>

#include "engine/base/Join.h"
#include "engine/scene/Register.h"
#include "game/bike/model/RaceTires.h"
#include "game/bike/vehicle/BikeControllerComponent.h"
#include "game/cards/display/CardStatsDisplayer.h"
#include "game/core/utils/MathExtensions.h"
#include "game/tables/cards/InventoryUtils.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Race::DuelResults {

REGISTER_COMPONENT(DuelResultsRiderManager);

namespace {

void ShowDurability(Engine::Label& label, const RaceTire& tire) {
    label.SetText(Utils::ToPercentage(tire.GetDurability()));
    label.Color = tire.GetColorForDurability();
}

}  // namespace

Engine::Task<> DuelResultsRiderManager::Load(const DuelPilots& pilots) {
    for (const Engine::Ref<ComparedStat>& stat : _stats) {
        std::vector<std::uint32_t> values;
        // Negative values are raised to 0 before they become unsigned; -1 would otherwise turn
        // into 4294967295 and be marked as best.
        for (const Engine::Share<Pilot>& pilot : pilots)
            values.push_back(std::max(pilot->StatsManager.GetStatValue(stat->Type()), 0));
        stat->Show(values);
    }
    _adjusted->SetActive(
        std::ranges::any_of(pilots, [](const auto& pilot) { return pilot->IsAdjusted(); }));
    // Index 0 is the player's first rider and index 2 the rival's.
    ShowTires(*pilots[0], *_playerFrontTyre, *_playerRearTyre);
    ShowTires(*pilots[2], *_rivalFrontTyre, *_rivalRearTyre);

    std::vector<Engine::Task<>> cards;
    for (std::size_t i = 0; i < pilots.size(); ++i) {
        // Without a bike there are no tyres to read, and both durability labels stay as they are.
        if (Vehicle::BikeControllerComponent* const bike = pilots[i]->BikeController()) {
            ShowDurability(*_frontDurability[i], bike->RaceTires().FrontTire);
            ShowDurability(*_rearDurability[i], bike->RaceTires().RearTire);
        }
        _cards[i]->GetObject().Get<PilotBonusDisplayer>()->Initialize(pilots[i]->StatsManager);
        ShowDrinks(i, *pilots[i]);
        cards.push_back(ShowCard(*_cards[i], *pilots[i]));
    }
    return Engine::AllOf(std::move(cards));
}

// Hands the labels of the stat rows to the stats displayer on the rider's card, each with the
// picture beside it. All entries are added before Initialize gets the rider's stats. Each value
// label needs a child named Drink with an image.
void DuelResultsRiderManager::ShowDrinks(std::size_t rider, const Pilot& pilot) const {
    auto& stats = *_cards[rider]->GetObject().Get<CardStatsDisplayer>();
    for (const Engine::Ref<ComparedStat>& stat : _stats) {
        const Engine::Ref<Engine::Label>& value = stat->Values()[rider];
        stats.Add({.Type = stat->Type(),
                   .Text = value,
                   .Bonus = value->GetObject().Find("Drink")->Get<Engine::Image>()});
    }
    stats.Initialize(pilot.StatsManager);
}

// Leaves both displays untouched if the rider has no bike.
void DuelResultsRiderManager::ShowTires(const Pilot& pilot, Tires::TireTypeDisplayer& front,
                                        Tires::TireTypeDisplayer& rear) {
    Vehicle::BikeControllerComponent* const bike = pilot.BikeController();
    if (!bike) return;
    front.SetType(bike->RaceTires().FrontTire.GetTireData().Type);
    rear.SetType(bike->RaceTires().RearTire.GetTireData().Type);
}

Engine::Task<> DuelResultsRiderManager::ShowCard(PilotCardDisplayer& card,
                                                 const Pilot& pilot) const {
    // The item data is set before the card is displayed. A level of 0 is shown as 1.
    card.SetItemData(
        PilotCardDisplayer::InventoryItemData{.ID = InventoryUtils::GetInventoryItemID(*pilot.Data),
                                              .Level = std::max<std::uint32_t>(pilot.Level, 1)});
    return card.Display(pilot.Data);
}

}  // namespace Orvane::Race::DuelResults
