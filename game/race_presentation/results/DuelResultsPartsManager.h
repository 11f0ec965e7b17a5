#pragma once

#include "game/competition/matchmaking/BikeEquippedDisplayer.h"
#include "game/competition/matchmaking/PartyEquippedPartsDisplayer.h"
#include "game/race_presentation/results/ComparedStat.h"
#include "game/records/teams/Team.h"

namespace Orvane::Race::DuelResults {

/// The bikes of both teams, their parts, and what these add up to.
class DuelResultsPartsManager final : public Engine::Component {
public:
    /// Ends when all pictures are there.
    Engine::Task<> Load(const Teams::Team& player, const Teams::Team& rival);

private:
    Engine::Ref<Engine::Object> _adjusted;  // why the rival has others than his parts give
    Engine::Ref<BikeEquippedDisplayer> _playerBikeDisplayer;
    Engine::Ref<BikeEquippedDisplayer> _rivalBikeDisplayer;
    Engine::Ref<PartyEquippedPartsDisplayer> _playerPartsDisplayer;
    Engine::Ref<PartyEquippedPartsDisplayer> _rivalPartsDisplayer;
    std::vector<Engine::Ref<ComparedStat>> _stats;

    BOOST_DESCRIBE_CLASS(DuelResultsPartsManager, (Component), (), (),
                         (_adjusted, _playerBikeDisplayer, _rivalBikeDisplayer,
                          _playerPartsDisplayer, _rivalPartsDisplayer, _stats))
};

}  // namespace Orvane::Race::DuelResults
