/*
 * Turns a line-up of IDs into riders with bikes, and answers questions about the two as a whole.
 * CreatePilot looks up the cards and builds a new Bike for each rider, so the two have equal bikes
 * but not the same object. Scores and adjustments take the bike from PilotA alone, which therefore
 * has to be there, while an empty PilotB is passed over.
 */
#include "game/records/teams/Team.h"

#include <algorithm>

#include "game/core/utils/DataUtils.h"
#include "game/tables/cards/BikeDatabase.h"
#include "game/tables/cards/PilotDatabase.h"

namespace Orvane::Teams {

using Engine::Share;
using StatsSystem::StatValues;
using Utils::DataUtils::GetIDWithLevel;
using Utils::DataUtils::GetItemID;
using Utils::DataUtils::GetLevelFromID;

// The argument is moved into TeamConfig, which is declared before the riders and so is ready when
// they are made. They must read the member, not the emptied argument.
Team::Team(Teams::TeamConfig config)
    : TeamConfig(std::move(config)),
      PilotA(
          CreatePilot(TeamConfig.pilotA_IDLevel, TeamConfig.bikePart_IDLevels, TeamConfig.bike_ID)),
      PilotB(CreatePilot(TeamConfig.pilotB_IDLevel, TeamConfig.bikePart_IDLevels,
                         TeamConfig.bike_ID)) {}

Team::Team(Teams::TeamConfig config, StatValues pilotAStats, StatValues pilotBStats)
    : TeamConfig(std::move(config)),
      PilotA(CreatePilot(TeamConfig.pilotA_IDLevel, TeamConfig.bikePart_IDLevels,
                         TeamConfig.bike_ID, std::move(pilotAStats))),
      PilotB(CreatePilot(TeamConfig.pilotB_IDLevel, TeamConfig.bikePart_IDLevels,
                         TeamConfig.bike_ID, std::move(pilotBStats))) {}

// Both ID and level are packed in pilotIDLevel and are taken apart here. Without riderStats the
// Pilot takes the stats of his card at that level.
Share<Pilot> Team::CreatePilot(IDWithLevel pilotIDLevel,
                               const std::vector<IDWithLevel>& bikePartIDLevels,
                               std::uint16_t bikeID, std::optional<StatValues> riderStats) {
    return Engine::MakeShare<Pilot>(
        PilotDatabase::GetInstance()->GetDataByID(GetItemID(pilotIDLevel)),
        Engine::MakeShare<Bikes::Bike>(Bikes::BikeDatabase::GetInstance()->GetDataByID(bikeID),
                                       bikePartIDLevels),
        GetLevelFromID(pilotIDLevel), std::move(riderStats));
}

// Passes on UnlimitedStats, so a limit set by LimitTo is not carried over. The parts come along
// with the copied line-up. Both riders of this team must be there, since level and stats are read
// from them.
Team Team::WithRiders(std::uint16_t bikeID, const PilotData& riderA,
                      const PilotData& riderB) const {
    Teams::TeamConfig lineUp = TeamConfig;
    lineUp.bike_ID = bikeID;
    lineUp.pilotA_IDLevel = GetIDWithLevel(riderA.ID, PilotA->Level);
    lineUp.pilotB_IDLevel = GetIDWithLevel(riderB.ID, PilotB->Level);
    return Team(std::move(lineUp), PilotA->UnlimitedStats, PilotB->UnlimitedStats);
}

std::uint32_t Team::GetScore() const {
    // The bike counts once, although each rider has one of his own: a bike of 300 with riders of
    // 120 and 110 gives 530.
    std::uint32_t score = Bike().GetScore();
    for (const Share<Pilot>& rider : Riders())
        score += rider->GetRawScore();
    return score;
}

bool Team::IsAdjusted() const {
    return Bike().IsAdjusted() ||
           std::ranges::any_of(Riders(), [](const auto& rider) { return rider->IsAdjusted(); });
}

std::shared_ptr<PilotData> Team::GetPilotData(TeamSlot slot) const {
    const Share<Pilot> pilot = GetPilot(slot);
    // Null for NONE and for a place without a rider alike.
    return pilot ? pilot->Data : nullptr;
}

Share<Pilot> Team::GetPilot(TeamSlot slot) const {
    if (slot == TeamSlot::NONE) return nullptr;
    // Any slot other than NONE and PILOT_A gives PilotB.
    return slot == TeamSlot::PILOT_A ? PilotA : PilotB;
}

Engine::Task<Share<Engine::Picture>> Team::GetTeamLogo() const {
    return Bike().Data->GetTeamLogoAsync();
}

}  // namespace Orvane::Teams
