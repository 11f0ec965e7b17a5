/*
 * Writes a rider's stats into their labels and shows the pictures of his drinks, which load in the
 * background.
 */
#include "game/cards/display/CardStatsDisplayer.h"

#include "engine/scene/Register.h"
#include "game/tables/cards/DrinkData.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(CardStatsDisplayer);
REGISTER_COMPONENT(PilotBonusDisplayer);

// Both arguments are taken by value, so the drink stays alive while its picture loads.
Engine::Task<> ShowDrink(std::shared_ptr<DrinkData> drink, Engine::Ref<Engine::Image> image) {
    const Engine::Share<Engine::Picture> picture = co_await drink->GetSpriteAsync();
    // The image may have gone during the wait.
    if (!image) co_return;
    image->SetSprite(picture);
    image->GetObject().SetActive(true);
}

}  // namespace

void CardStatsDisplayer::Initialize(const StatsSystem::StatsManager& statsManager) {
    for (const StatsReference& entry : _statsReferences) {
        entry.Text->SetText(std::to_string(statsManager.GetStatValue(entry.Type)));
        if (!entry.Bonus) continue;
        // Hidden first, so that no drink from an earlier call remains; ShowDrink turns it on again
        // once the picture is there.
        entry.Bonus->GetObject().SetActive(false);
        if (const auto drink = statsManager.GetDrink(entry.Type))
            ShowDrink(drink, entry.Bonus).Forget("a drink beside a stat");
    }
}

void PilotBonusDisplayer::Initialize(const StatsSystem::StatsManager& statsManager) {
    // One drink is enough for the mark, whichever stat it raises.
    const auto drink = statsManager.GetAnyDrink();
    if (drink && _bonus) ShowDrink(drink, _bonus).Forget("a rider's drink");
}

}  // namespace Orvane
