#pragma once

#include <array>
#include <optional>

#include "game/records/teams/Pilot.h"
#include "game/records/teams/TeamConfig.h"
#include "game/terms/TeamSlot.h"

namespace Orvane::Teams {

/// Riders of a team: only those who are there.
class TeamRiders {
public:
    TeamRiders(const Engine::Share<Pilot>& pilotA, const Engine::Share<Pilot>& pilotB) {
        for (const Engine::Share<Pilot>* const rider : {&pilotA, &pilotB})
            if (*rider) _riders[_count++] = *rider;
    }
    const Engine::Share<Pilot>* begin() const { return _riders.data(); }
    const Engine::Share<Pilot>* end() const { return _riders.data() + _count; }

private:
    std::array<Engine::Share<Pilot>, std::size(TeamSlots)> _riders;
    std::size_t _count = 0;
};

/// Two riders who score together, made from a line-up. A copy has the same riders; a change of the
/// line-up makes new ones, so a race goes on with the team that it began with.
class Team {
public:
    /// Nobody yet.
    Team() = default;
    explicit Team(TeamConfig config);
    /// Riders with stats of their own.
    Team(TeamConfig config, StatsSystem::StatValues pilotAStats,
         StatsSystem::StatValues pilotBStats);
    Team(Engine::Share<Pilot> pilotA, Engine::Share<Pilot> pilotB)
        : PilotA(std::move(pilotA)), PilotB(std::move(pilotB)) {}

    static Engine::Share<Pilot> CreatePilot(IDWithLevel pilotIDLevel,
                                            const std::vector<IDWithLevel>& bikePartIDLevels,
                                            std::uint16_t bikeID,
                                            std::optional<StatsSystem::StatValues> riderStats = {});

    Teams::TeamConfig TeamConfig;
    Engine::Share<Pilot> PilotA;
    Engine::Share<Pilot> PilotB;

    TeamRiders Riders() const { return {PilotA, PilotB}; }
    /// That all of them ride.
    const Bikes::Bike& Bike() const { return *PilotA->Bike; }

    /// Just as strong, with other riders on another bike: they take over level and stats.
    Team WithRiders(std::uint16_t bikeID, const PilotData& riderA, const PilotData& riderB) const;

    /// What the riders and the bike's parts add up to.
    std::uint32_t GetScore() const;
    /// In a race others are brought closer to the player: their figures aren't those of their
    /// cards.
    bool IsAdjusted() const;
    /// None for no place.
    std::shared_ptr<PilotData> GetPilotData(TeamSlot slot) const;
    Engine::Share<Pilot> GetPilot(TeamSlot slot) const;
    Engine::Task<Engine::Share<Engine::Picture>> GetTeamLogo() const;
};

}  // namespace Orvane::Teams
