/*
 * Repairs a line-up in steps, replacing only the parts of it that fail a check. The bike comes
 * first because the substitute riders are made for its ID, and the levels come last so that
 * substitutes are held to the limits too. SelectedLineUp chooses one of the saved line-ups and
 * sends it through the same repair.
 */
#include "game/competition/matchmaking/LineUpCheck.h"

#include <algorithm>
#include <set>

#include "game/core/constants/K.h"
#include "game/core/utils/DataUtils.h"
#include "game/records/teams/TeamFactory.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/BikePartDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Matchmaking {
namespace {

using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

constexpr std::size_t PartTypes = 6;

// Splits the packed value into item and level, limits the level and packs both again: level 0
// becomes 1, and one above the maximum becomes the maximum.
void HoldLevel(IDWithLevel& card) {
    const int level = std::clamp<int>(GetLevelFromID(card), 1, K::MAX_STATS_LEVEL);
    card = GetIDWithLevel(GetItemID(card), static_cast<std::uint8_t>(level));
}

bool AreTwoRiders(const Teams::TeamConfig& lineUp) {
    const std::shared_ptr<PilotDatabase> riders = PilotDatabase::GetInstance();
    const auto first = riders->Find(GetItemID(lineUp.pilotA_IDLevel));
    const auto second = riders->Find(GetItemID(lineUp.pilotB_IDLevel));
    // Names are compared, not IDs, so two different cards of one rider are refused.
    return first && second && first->ShortName != second->ShortName;
}

bool IsFullSet(const std::vector<IDWithLevel>& parts) {
    std::set<BikePartType> types;
    for (const IDWithLevel part : parts)
        if (const auto data = BikePartDatabase::GetInstance()->Find(GetItemID(part)))
            types.insert(data->BikePartType);
    // Both counts are needed. Seven parts of six types fail the first; six parts with two of one
    // type have five types and fail the second, as do six parts of which one is unknown.
    return parts.size() == PartTypes && types.size() == PartTypes;
}

}  // namespace

Teams::TeamConfig CheckedLineUp(Teams::TeamConfig lineUp) {
    const std::shared_ptr<Bikes::BikeDatabase> bikes = Bikes::BikeDatabase::GetInstance();
    if (!bikes->Find(lineUp.bike_ID)) lineUp.bike_ID = bikes->IDs().front();
    if (!AreTwoRiders(lineUp)) {
        const Teams::TeamConfig plain =
            Teams::TeamFactory::CreateSpecificTeamConfig(lineUp.bike_ID);
        // Both riders are replaced even if just one was unusable; a single substitute could turn
        // out to be the same rider as the one kept.
        lineUp.pilotA_IDLevel = plain.pilotA_IDLevel;
        lineUp.pilotB_IDLevel = plain.pilotB_IDLevel;
    }
    if (!IsFullSet(lineUp.bikePart_IDLevels))
        lineUp.bikePart_IDLevels = Teams::TeamFactory::GetDefaultParts();
    HoldLevel(lineUp.pilotA_IDLevel);
    HoldLevel(lineUp.pilotB_IDLevel);
    std::ranges::for_each(lineUp.bikePart_IDLevels, HoldLevel);
    return lineUp;
}

std::optional<Teams::TeamConfig> SelectedLineUp(const Teams::AllTeamsData* teams) {
    if (!teams || !teams->IsValid()) return {};
    const auto last = static_cast<std::int32_t>(teams->teamConfigs.size()) - 1;
    // With three line-ups the last index is 2, so a saved 5 becomes 2 and a -1 becomes 0. The
    // clamp needs at least one line-up, or its upper bound would lie below its lower.
    const auto selected = std::clamp(teams->selectedTeamIndex, 0, last);
    return CheckedLineUp(teams->teamConfigs[static_cast<std::size_t>(selected)]);
}

}  // namespace Orvane::Matchmaking
