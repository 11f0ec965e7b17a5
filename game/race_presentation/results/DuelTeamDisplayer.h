#pragma once

#include "game/competition/matchmaking/ParticipantDisplayer.h"
#include "game/race_presentation/results/DuelRiderDisplayer.h"

namespace Orvane::Race::DuelResults {

/// One of the two teams of a duel: whose it is, the points that decided it, and its riders.
class DuelTeamDisplayer final : public Engine::Component {
public:
    void Show(const TeamResult& result, float bestLap);

private:
    Engine::Ref<Matchmaking::ParticipantDisplayer> _participant;
    Engine::Ref<Engine::Label> _score;
    Engine::Ref<DuelRiderDisplayer> _pilotA;
    Engine::Ref<DuelRiderDisplayer> _pilotB;

    BOOST_DESCRIBE_CLASS(DuelTeamDisplayer, (Component), (), (),
                         (_participant, _score, _pilotA, _pilotB))
};

}  // namespace Orvane::Race::DuelResults
