#pragma once

#include <memory>

#include "game/race/results/RaceResults.h"

namespace Orvane::Race {

/// Of a duel, which the player wins against one team.
class SerieRaceResults : public RaceResults {
public:
    SerieRaceResults(std::shared_ptr<Parties::Participant> player,
                     std::shared_ptr<Parties::Participant> rival);
    ~SerieRaceResults() override;

    const TeamResult* RivalTeamResult() const { return ResultOf(_rival); }
    /// Throws while one of the two has no result.
    bool IsPlayerWinner() const override;

private:
    std::shared_ptr<Parties::Participant> _rival;
};

}  // namespace Orvane::Race
