#include "game/records/teams/TeamFactory.h"

#include <fmt/format.h>

#include <algorithm>
#include <span>

#include "game/core/utils/DataUtils.h"
#include "game/records/Inventory.h"
#include "game/records/inventory/ProgressionUtils.h"
#include "game/records/teams/LineUpPlan.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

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
        const auto present = std::ranges::find(plainest, pilot->Number,
                                               [](const auto& other) { return other->Number; });
        // A plainer card takes over the entry of the same Number, so the order is that of each
        // rider's first card. Cards 7 rare, 12 common and 7 common give 7 common, 12 common. At
        // equal rarity the earlier card stays.
        if (present == plainest.end()) {
            plainest.push_back(pilot);
        } else if (pilot->Rarity < (*present)->Rarity) {
            *present = pilot;
        }
    }
    return plainest;
}

/// While a table can't be read, nobody knows what is gone from it.
template <class TDatabase>
bool IsGone(std::uint16_t card) {
    const auto cards = TDatabase::GetInstance();
    // Zero is an empty place and not a lost card. Without the check for an empty table, a failed
    // load would have every card replaced.
    return card != 0 && !cards->IsEmpty() && !cards->Find(card);
}

/// Takes a place in the line-up: the first that fits of the player's best cards, or else of all.
template <class TDatabase, class Fits>
void StandIn(IDWithLevel& place, std::vector<typename TDatabase::Row> cards, const Fits& fits) {
    // The catalogue goes behind the given cards, so it is reached only when none of those fits. If
    // nothing fits at all, the place keeps what it had.
    const auto all = TDatabase::GetInstance()->Items();
    cards.insert(cards.end(), all.begin(), all.end());
    const auto card = std::ranges::find_if(cards, fits);
    if (card == cards.end()) return;
    const std::uint32_t level = ProgressionUtils::GetLevel(**card);
    place = GetIDWithLevel((*card)->ID, static_cast<std::uint8_t>(level));
}

bool IsOfType(IDWithLevel idLevel, BikePartType type) {
    const auto part = BikePartDatabase::GetInstance()->Find(GetItemID(idLevel));
    return part && part->BikePartType == type;
}

/// A later one is of the same type: he has chosen it while this one was gone, and nobody knew in
/// whose place.
bool IsReplaced(const IDWithLevel& place, std::span<const IDWithLevel> fitted) {
    // The place must be an element of fitted itself and not a copy, because the search starts at
    // the address after it. Of two parts of one type only the earlier is thus replaced: in brakes,
    // chassis, brakes the first place gets a type that is still lacking, and the last one stays.
    const auto part = BikePartDatabase::GetInstance()->Find(GetItemID(place));
    return part && std::any_of(&place + 1, fitted.data() + fitted.size(), [&](IDWithLevel later) {
               return IsOfType(later, part->BikePartType);
           });
}

}  // namespace

Engine::Share<AllTeamsData> CreateDefaultAllTeamsData() {
    constexpr std::size_t LineUps = 3;
    const auto teams = Engine::MakeShare<AllTeamsData>();
    // Each new line-up has no riders, bike 0 and no parts.
    teams->teamConfigs.resize(LineUps);
    return teams;
}

TeamConfig CreateSpecificTeamConfig(std::uint16_t teamId) {
    const Pilots pilots = PlainestCards(teamId);
    const auto database = PilotDatabase::GetInstance();
    // A team with fewer than two riders is filled up with the cards of ID 1 and 2: with one rider
    // of its own, he comes first and card 2 second. Those two must be in the table, as the log
    // line reads them at once.
    const auto pilotA = pilots.empty() ? database->GetDataByID(1) : pilots[0];
    const auto pilotB = pilots.size() < 2 ? database->GetDataByID(2) : pilots[1];
    Engine::Log::Info(fmt::format("[TEAM CONFIG] Created config with pilots {} {} and {} {}.",
                                  Engine::EnumName(pilotA->Rarity), pilotA->GetDisplayName(),
                                  Engine::EnumName(pilotB->Rarity), pilotB->GetDisplayName()));
    // The team's ID serves as the bike's ID too.
    return {.pilotA_IDLevel = GetIDWithLevel(pilotA->ID, 1),
            .pilotB_IDLevel = GetIDWithLevel(pilotB->ID, 1),
            .bike_ID = teamId,
            .bikePart_IDLevels = GetDefaultParts()};
}

TeamConfig CreateSpecificTeamConfig(std::uint16_t pilotAID, std::uint16_t pilotBID,
                                    const std::optional<std::vector<std::uint16_t>>& bikeParts) {
    Engine::Log::Info(
        fmt::format("Creating specific team config with pilots ID {} & {}", pilotAID, pilotBID));
    // The first rider's card must exist, since the bike is taken from its TeamID.
    TeamConfig config{.pilotA_IDLevel = GetIDWithLevel(pilotAID, 1),
                      .pilotB_IDLevel = GetIDWithLevel(pilotBID, 1),
                      .bike_ID = PilotDatabase::GetInstance()->GetDataByID(pilotAID)->TeamID};
    // An empty list is not the same as none: it leaves the bike without parts, and only a missing
    // one brings the defaults.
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
    // One part for each of the six types, which is the number that HasAllParts asks for.
    for (const BikePartType type : {BRAKES, CHASSIS, ELECTRONICS, ENGINE, GEARBOX, SUSPENSION})
        parts.push_back(GetIDWithLevel(BikePartDatabase::GetInstance()->GetDefaultPartID(type), 1));
    return parts;
}

TeamConfig WithStandIns(TeamConfig lineUp) {
    IDWithLevel& riderA = lineUp.pilotA_IDLevel;
    IDWithLevel& riderB = lineUp.pilotB_IDLevel;
    for (IDWithLevel* const place : {&riderA, &riderB})
        if (IsGone<PilotDatabase>(GetItemID(*place)))
            StandIn<PilotDatabase>(*place, LineUpPlan::Make().Riders, [&](const auto& rider) {
                return rider->ID != GetItemID(riderA) && rider->ID != GetItemID(riderB);
            });
    std::vector<IDWithLevel>& fitted = lineUp.bikePart_IDLevels;
    for (IDWithLevel& place : fitted)
        if (IsGone<BikePartDatabase>(GetItemID(place)) || IsReplaced(place, fitted))
            StandIn<BikePartDatabase>(place, LineUpPlan::Make().Parts, [&](const auto& part) {
                // Asks for a type that no fitted part has at this moment. Elements are only
                // overwritten and the list never grows, so place and the loop stay valid.
                return std::ranges::none_of(
                    fitted, [&](IDWithLevel other) { return IsOfType(other, part->BikePartType); });
            });
    // IsGone has already found the table not to be empty, so there is a first ID to fall back on
    // when the player owns no bike.
    if (IsGone<Bikes::BikeDatabase>(lineUp.bike_ID)) {
        const auto own = Record<Inventory>().Data->TryGetItems<Bikes::BikeDatabase>();
        lineUp.bike_ID =
            own.empty() ? Bikes::BikeDatabase::GetInstance()->IDs().front() : own.front().first->ID;
    }
    return lineUp;
}

}  // namespace Orvane::Teams::TeamFactory
