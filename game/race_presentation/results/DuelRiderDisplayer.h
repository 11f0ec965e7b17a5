#pragma once

#include "engine/ui/Label.h"
#include "game/race/results/RaceResults.h"
#include "game/race_presentation/hud/RiderNumber.h"

namespace Orvane::Race::DuelResults {

/// One of a team's riders: where he came in, and his best lap.
class DuelRiderDisplayer final : public Engine::Component {
public:
    /// `bestLap` is the fastest one of the duel, which is marked.
    void Show(const PilotRaceResult& result, float bestLap);

private:
    Engine::Ref<Engine::Label> _position;
    Engine::Ref<UI::RiderNumber> _number;
    Engine::Ref<Engine::Label> _name;
    Engine::Ref<Engine::Label> _points;
    Engine::Ref<Engine::Label> _lapTime;
    Engine::Color _bestLapColor;

    BOOST_DESCRIBE_CLASS(DuelRiderDisplayer, (Component), (), (),
                         (_position, _number, _name, _points, _lapTime, _bestLapColor))
};

}  // namespace Orvane::Race::DuelResults
