/*
 * Puts a bike's parts on cards, one place for each part type, together with the stats handed in.
 * Display takes finished rows, while DisplayData takes ids with levels and finds the rows in the
 * database. The second component watches the record of teams, feeds the selected line-up to
 * Display and turns a click on a card into a callback with its part.
 */
#include "game/cards/display/EquippedPartsDisplayer.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/AllTeamsData.h"
#include "game/records/GameState.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/InventoryUtils.h"

namespace Orvane {

REGISTER_COMPONENT(EquippedPartsDisplayer);
REGISTER_COMPONENT(GameStateEquippedPartsDisplayer);

using GameStateSystem::InventoryItemData;
using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

Engine::Task<> EquippedPartsDisplayer::Display(PartRows bikePartDatas,
                                               StatsSystem::StatValues bikePartStats) {
    WriteStats(_partsStats, bikePartStats);
    std::vector<Engine::Task<>> cards;
    for (const PartDisplayers& place : _equippedParts) {
        const auto part =
            std::ranges::find(bikePartDatas, place.BikePartType, &BikePartData::BikePartType);
        if (part == bikePartDatas.end()) continue;
        // Drops a level that an earlier DisplayData gave to this card, so that the player's own
        // entry counts; it comes before Display, which draws by it.
        place.Displayer->SetItemData({});
        cards.push_back(place.Displayer->Display(*part));
    }
    for (const Engine::Task<>& card : cards)
        co_await card;
}

Engine::Task<> EquippedPartsDisplayer::DisplayData(std::vector<IDWithLevel> partsIDLevel,
                                                   StatsSystem::StatValues bikePartStats) {
    WriteStats(_partsStats, bikePartStats);
    std::vector<Engine::Task<>> cards;
    for (const PartDisplayers& place : _equippedParts) {
        for (const IDWithLevel idLevel : partsIDLevel) {
            const auto part = BikePartDatabase::GetInstance()->Find(GetItemID(idLevel));
            if (!part || part->BikePartType != place.BikePartType) continue;
            // The given level stands in for the player's own entry. A level of 0 becomes 1, while
            // 7 stays 7.
            place.Displayer->SetItemData(
                InventoryItemData{.ID = InventoryUtils::GetInventoryItemID(*part),
                                  .Level = std::max<std::uint32_t>(GetLevelFromID(idLevel), 1)});
            cards.push_back(place.Displayer->Display(part));
            break;
        }
    }
    for (const Engine::Task<>& card : cards)
        co_await card;
}

void GameStateEquippedPartsDisplayer::OnStarted() {
    Record<AllTeamsData>().OnBecomeDirty.Add(*this, [this] { UpdateDisplayers(); });
    for (const PartDisplayers& place : EquippedParts()) {
        auto* const button = place.Displayer->GetObject().Get<Engine::Button>();
        if (!button) continue;
        // The type is copied and the part looked up at the click, so the callback gets what is
        // fitted then, not what was there at the start.
        button->Clicked.Add(*this, [this, type = place.BikePartType] {
            const auto part = GetBikePartData(type);
            if (part && _onItemSelected) _onItemSelected(part);
        });
    }
    // The listener reports later changes; the first drawing has to be asked for here.
    UpdateDisplayers();
}

void GameStateEquippedPartsDisplayer::UpdateDisplayers() {
    const Teams::AllTeamsData& teams = Record<AllTeamsData>();
    if (!teams.IsValid()) return;
    const Teams::Team& team = teams.GetSelectedTeam();
    if (!team.PilotA) return;
    Display(teams.GetPartsData(), team.Bike().Stats).Forget("the team's parts");
}

std::shared_ptr<BikePartData> GameStateEquippedPartsDisplayer::GetBikePartData(
    BikePartType type) const {
    return Record<AllTeamsData>().GetPartDataOfType(type);
}

}  // namespace Orvane
