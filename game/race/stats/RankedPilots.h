#pragma once

#include <functional>

#include "game/records/teams/Team.h"

namespace Orvane::Race {

/// A team's two riders by some measure. Of equal ones, rider B is the weaker.
struct RankedPilots {
    const Pilot* Weaker = nullptr;
    const Pilot* Stronger = nullptr;

    template <class Measure>
    RankedPilots(const Teams::Team& team, const Measure& measure)
        : Weaker(team.PilotB.Get()), Stronger(team.PilotA.Get()) {
        if (!Weaker) Weaker = Stronger;
        if (std::invoke(measure, *Stronger) < std::invoke(measure, *Weaker))
            std::swap(Weaker, Stronger);
    }
    /// Weak riders are measured by the player's weaker one, strong ones by his stronger one.
    const Pilot& CounterpartOf(const Pilot& pilot, const RankedPilots& own) const {
        return &pilot == own.Weaker ? *Weaker : *Stronger;
    }
};

}  // namespace Orvane::Race
