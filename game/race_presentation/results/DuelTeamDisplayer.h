#pragma once

#include "game/race_presentation/results/DuelRiderDisplayer.h"

namespace Orvane::Race::DuelResults {

/// One of the two teams of a duel, with the points that decided it.
class DuelTeamDisplayer final : public Engine::Component {
public:
    void Show(const TeamResult& result, float bestLap);

private:
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Label> _score;
    Engine::Ref<DuelRiderDisplayer> _pilotA;
    Engine::Ref<DuelRiderDisplayer> _pilotB;

    BOOST_DESCRIBE_CLASS(DuelTeamDisplayer, (Component), (), (), (_name, _score, _pilotA, _pilotB))
};

}  // namespace Orvane::Race::DuelResults
