#pragma once

#include <memory>
#include <vector>

#include "engine/base/Share.h"
#include "game/race/results/TeamStanding.h"

namespace Orvane {
class Pilot;
}
namespace Orvane::Parties {
struct Participant;
}

namespace Orvane::Race {

struct PilotRaceResult {
    Engine::Share<Orvane::Pilot> Pilot;
    int Position = 0;  // from 1
    int Score = 0;
};

struct TeamResult {
    std::shared_ptr<Parties::Participant> Participant;
    PilotRaceResult PilotAResult;
    PilotRaceResult PilotBResult;
    int Position = 0;  // among the teams, from 1; 0 until all are sorted

    int TotalScore() const { return PilotAResult.Score + PilotBResult.Score; }
    TeamStanding Standing() const {
        return {TotalScore(), PilotAResult.Position, PilotBResult.Position};
    }
};

/// How a race has ended for each team.
class RaceResults : public Engine::Counted {
public:
    explicit RaceResults(std::shared_ptr<Parties::Participant> player);
    ~RaceResults() override;

    void AddTeamResult(TeamResult result);
    /// The best first. Teams with equal points stand in the order of their better riders.
    void SortByTotalScore();

    const std::vector<TeamResult>& TeamResults() const { return _teamResults; }
    /// None when the player isn't among them.
    const TeamResult* PlayerTeamResult() const { return ResultOf(_player); }
    /// Only a duel is lost; elsewhere the place tells.
    virtual bool IsPlayerWinner() const { return true; }

protected:
    const TeamResult* ResultOf(const std::shared_ptr<Parties::Participant>& participant) const;

private:
    std::shared_ptr<Parties::Participant> _player;
    std::vector<TeamResult> _teamResults;
};

}  // namespace Orvane::Race
