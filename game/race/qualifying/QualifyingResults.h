#pragma once

#include "game/bike/timers/QualifyingPilotResult.h"

namespace Orvane::Race {

/// The order in which a race starts.
class QualifyingResults : public Engine::Counted {
public:
    void AddPilotResult(Engine::Share<QualifyingPilotResult> result);
    /// None for who didn't ride.
    Engine::Share<QualifyingPilotResult> GetPilotResult(const Orvane::Pilot& pilot) const;
    const std::vector<Engine::Share<QualifyingPilotResult>>& GetAllResults() const {
        return _results;
    }
    /// Equal times keep their order. Everybody has his position afterwards.
    void SortByTime();

private:
    std::vector<Engine::Share<QualifyingPilotResult>> _results;
};

}  // namespace Orvane::Race
