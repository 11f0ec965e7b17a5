/*
 * Makes line-ups from catalogue data and mends those that name cards no longer in the catalogue.
 * New line-ups get their cards at level 1, whether the player owns them or not, while
 * ReplaceMissingCards draws only on the inventory and keeps the levels owned there.
 */
#include "game/records/cards/TeamFactory.h"

#include <fmt/format.h>

#include <algorithm>
#include <functional>

#include "game/core/utils/DataUtils.h"
#include "game/records/Inventory.h"
#include "game/records/cards/BikeDatabase.h"
#include "game/records/cards/BikePartDatabase.h"
#include "game/records/cards/PilotDatabase.h"

namespace Orvane::Teams::TeamFactory {

using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;

namespace {

using Pilots = std::vector<PilotDatabase::Row>;

/// Riders have several cards: the plainest of each, in the catalogue's order.
Pilots PlainestCards(std::uint16_t teamId) {
    Pilots plainest;
    for (const PilotDatabase::Row& pilot : PilotDatabase::GetInstance()->Items()) {
        if (pilot->TeamID != teamId) continue;
        // Cards with the same Number belong to one rider. A plainer card takes the place of the
        // one found before, so the rider keeps his position; at equal rarity the earlier card
        // stays. Number 5 rare, 8 common, 5 common gives 5 common, 8 common.
        const auto present = std::ranges::find(plainest, pilot->Number,
                                               [](const auto& other) { return other->Number; });
        if (present == plainest.end()) {
            plainest.push_back(pilot);
        } else if (pilot->Rarity < (*present)->Rarity) {
            *present = pilot;
        }
    }
    return plainest;
}

}  // namespace

Engine::Share<AllTeamsData> CreateDefaultAllTeamsData() {
    constexpr std::size_t LineUps = 3;
    const auto teams = Engine::MakeShare<AllTeamsData>();
    // Three line-ups with empty places, no bike and no parts. The selected index starts at 0, so
    // it points at the first of them.
    teams->teamConfigs.resize(LineUps);
    return teams;
}

TeamConfig CreateSpecificTeamConfig(std::uint16_t teamId) {
    const Pilots pilots = PlainestCards(teamId);
    const auto database = PilotDatabase::GetInstance();
    // A team with fewer than two riders is filled up with riders 1 and 2. Both must be in the
    // catalogue, since the results are dereferenced below.
    const auto pilotA = pilots.empty() ? database->GetDataByID(1) : pilots[0];
    const auto pilotB = pilots.size() < 2 ? database->GetDataByID(2) : pilots[1];
    Engine::Log::Info(fmt::format("[TEAM CONFIG] Created config with pilots {} {} and {} {}.",
                                  Engine::EnumName(pilotA->Rarity), pilotA->GetDisplayName(),
                                  Engine::EnumName(pilotB->Rarity), pilotB->GetDisplayName()));
    return {.pilotA_IDLevel = GetIDWithLevel(pilotA->ID, 1),
            .pilotB_IDLevel = GetIDWithLevel(pilotB->ID, 1),
            .bike_ID = teamId,
            .bikePart_IDLevels = GetDefaultParts()};
}

TeamConfig CreateSpecificTeamConfig(std::uint16_t pilotAID, std::uint16_t pilotBID,
                                    const std::optional<std::vector<std::uint16_t>>& bikeParts) {
    Engine::Log::Info(
        fmt::format("Creating specific team config with pilots ID {} & {}", pilotAID, pilotBID));
    TeamConfig config{.pilotA_IDLevel = GetIDWithLevel(pilotAID, 1),
                      .pilotB_IDLevel = GetIDWithLevel(pilotBID, 1),
                      .bike_ID = PilotDatabase::GetInstance()->GetDataByID(pilotAID)->TeamID};
    // No list means the default parts, but an empty list means no parts. Numbers from a list must
    // already carry their level, as none is added here.
    if (bikeParts) {
        for (const std::uint16_t part : *bikeParts)
            config.bikePart_IDLevels.push_back(static_cast<IDWithLevel>(part));  // as it is
    } else {
        config.bikePart_IDLevels = GetDefaultParts();
    }
    return config;
}

std::vector<IDWithLevel> GetDefaultParts() {
    using enum BikePartType;
    std::vector<IDWithLevel> parts;
    // One part of each of the six types, at level 1.
    for (const BikePartType type : {BRAKES, CHASSIS, ELECTRONICS, ENGINE, GEARBOX, SUSPENSION})
        parts.push_back(GetIDWithLevel(BikePartDatabase::GetInstance()->GetDefaultPartID(type), 1));
    return parts;
}

// Works on the given line-up only and takes the player's highest cards first. Where no owned card
// fits, a rider's or bike's old number stays, and a missing part leaves its type empty.
void ReplaceMissingCards(TeamConfig& lineUp) {
    const auto riders = PilotDatabase::GetInstance();
    const auto bikes = Bikes::BikeDatabase::GetInstance();
    const auto parts = BikePartDatabase::GetInstance();
    // While a table can't be read, nobody knows what is gone from it.
    const auto isGone = [](const auto& cards, IDWithLevel card) {
        // An empty place doesn't count as gone, so it isn't filled here.
        return card != IDWithLevel::None && !cards->IsEmpty() && !cards->Find(GetItemID(card));
    };
    const auto isOfType = [&](BikePartType type) {
        return [&parts, type](IDWithLevel part) {
            return parts->GetDataByID(GetItemID(part))->BikePartType == type;
        };
    };
    std::vector<IDWithLevel>& fitted = lineUp.bikePart_IDLevels;
    // Parts are filled in later only if at least one was taken out here. A line-up that was merely
    // incomplete before stays so.
    const bool lacksParts =
        std::erase_if(fitted, [&](IDWithLevel part) { return isGone(parts, part); }) > 0;
    // A copy, so that sorting leaves the inventory's own order alone. Cards of equal level keep
    // that order.
    std::vector<GameStateSystem::InventoryItemData> cards = Record<Inventory>().Data->Items;
    std::ranges::stable_sort(cards, std::greater(), &GameStateSystem::InventoryItemData::Level);
    for (const GameStateSystem::InventoryItemData& card : cards) {
        const DataType type = card.GetDataType();
        const std::uint16_t id = card.GetOriginalID();
        const IDWithLevel owned = GetIDWithLevel(id, static_cast<std::uint8_t>(card.Level));
        // Once a known bike is set, the last test fails for the cards that follow, so the highest
        // bike wins.
        if (type == DataType::BIKE && bikes->Find(id) && !bikes->Find(lineUp.bike_ID))
            lineUp.bike_ID = id;
        if (type == DataType::PART && lacksParts)
            if (const auto part = parts->Find(id);
                part && std::ranges::none_of(fitted, isOfType(part->BikePartType)))
                fitted.push_back(owned);
        // A card that already stands in one place is not put into the other. With A gone and 12 in
        // B, owned cards 12 and 30 put 30 into A, even if 12 has the higher level.
        if (type != DataType::PILOT || !riders->Find(id) ||
            GetItemID(lineUp.pilotA_IDLevel) == id || GetItemID(lineUp.pilotB_IDLevel) == id)
            continue;
        // One card fills one place: A first, and B only by a later card, when A is no longer gone.
        if (isGone(riders, lineUp.pilotA_IDLevel)) {
            lineUp.pilotA_IDLevel = owned;
        } else if (isGone(riders, lineUp.pilotB_IDLevel)) {
            lineUp.pilotB_IDLevel = owned;
        }
    }
}

}  // namespace Orvane::Teams::TeamFactory
