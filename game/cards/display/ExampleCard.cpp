/*
 * Fills a rider's card from a configured id, level and number of copies instead of the player's
 * inventory, and writes the price of an upgrade beside it. It does so once, when the component
 * starts.
 */
#include "game/cards/display/ExampleCard.h"

#include <fmt/format.h>

#include "engine/scene/Register.h"
#include "game/core/text/Icon.h"
#include "game/core/utils/IntExtensions.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(ExampleCard);

void ExampleCard::OnStarted() {
    const auto pilot = PilotDatabase::GetInstance()->GetDataByID(_pilotID);
    if (!pilot) return;
    const GameStateSystem::InventoryItemData owned{.Level = _level, .Duplicates = _copies};
    // Set before Display, so the card is drawn with this level and not the player's.
    _card->SetItemData(owned);
    _card->Display(pilot).Forget("an example of a card");
    if (!_price) return;
    const std::uint32_t cost = ProgressionUtils::GetRequiredSoftCurrency(&owned, *pilot);
    _price->AddOrUpdateVariable(
        "cost", fmt::format("{} {}", UI::TextIcons::Icon::Soft, Utils::ToDisplayString(cost)));
}

}  // namespace Orvane
