#pragma once

#include <vector>

#include "engine/scene/Template.h"
#include "game/race_presentation/pre_race/QualifPilotResultDisplayer.h"

namespace Orvane::Race {

/// The board of a duel's qualifying: the player's two riders and the rival's, each hidden until he
/// arrives.
class QualifyingResultDisplayer : public Engine::Component {
public:
    /// Makes the lines, in the order of the grid.
    void ShowResults();
    /// Shows a rider's line, once.
    void HandlePilotFinished(const Pilot& pilot);

private:
    struct Line {
        Engine::Share<QualifyingPilotResult> Result;
        Engine::Ref<QualifPilotResultDisplayer> Displayer;
        bool IsShown = false;
    };

    Engine::Share<Engine::Template> _playerPilotResultDisplayer;
    Engine::Share<Engine::Template> _rivalPilotResultDisplayer;
    Engine::Ref<Engine::Object> _resultsContainer;
    std::vector<Line> _lines;  // the best first

    BOOST_DESCRIBE_CLASS(QualifyingResultDisplayer, (Component), (), (),
                         (_playerPilotResultDisplayer, _rivalPilotResultDisplayer,
                          _resultsContainer))
};

}  // namespace Orvane::Race
