#pragma once

#include "game/race_presentation/results/PilotRaceResultDisplayer.h"
#include "game/race_presentation/results/TeamRaceResultsDisplayer.h"

namespace Orvane::Race {

/// The line of the player's team or of his rival's, which also shows both riders.
class DuellistRaceResultsDisplayer final : public TeamRaceResultsDisplayer {
public:
    Engine::Task<> Load(TeamResult result) override;

private:
    Engine::Ref<PilotRaceResultDisplayer> _pilotAResultDisplayer;
    Engine::Ref<PilotRaceResultDisplayer> _pilotBResultDisplayer;

    BOOST_DESCRIBE_CLASS(DuellistRaceResultsDisplayer, (TeamRaceResultsDisplayer), (), (),
                         (_pilotAResultDisplayer, _pilotBResultDisplayer))
};

}  // namespace Orvane::Race
