#pragma once

#include "game/race/stats/CompetitionLevel.h"
#include "game/records/teams/Team.h"

namespace Orvane::Race {

/// A team that rides against a player is held near him: no figure of its riders and bikes lies
/// farther from his than the series allows. So a duel is a duel in every series.
class StatsLimits {
public:
    StatsLimits(const Teams::Team& player, CompetitionLevel level)
        : _player(player), _level(std::move(level)) {}

    /// Its riders keep these figures. Doing it again changes nothing.
    void Hold(const Teams::Team& team) const;

private:
    StatsSystem::StatValues RiderOf(const Teams::Team& team, const Pilot& pilot) const;
    StatsSystem::StatValues BikeOf(const Pilot& pilot) const;

    const Teams::Team& _player;
    const CompetitionLevel _level;
};

}  // namespace Orvane::Race
