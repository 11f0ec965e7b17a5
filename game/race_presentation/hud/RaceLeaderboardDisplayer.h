#pragma once

#include "engine/scene/Template.h"
#include "game/core/timer/LoopingTimer.h"
#include "game/race_presentation/hud/ParticipantPilotLineDisplayer.h"

namespace Orvane::Race::UI {

/// All riders in the order of the race. A tap adds their names and tyres.
class RaceLeaderboardDisplayer final : public Engine::Component {
public:
    /// Shows the grid until the race runs.
    void Load();
    void ToggleDetails();

private:
    void Refresh();
    void ShowDetails();

    Engine::Share<Engine::Template> _line;
    Engine::Ref<Engine::Object> _entries;
    float _narrowWidth = 148;
    float _wideWidth = 380;  // with details

    std::vector<Engine::Ref<ParticipantPilotLineDisplayer>> _lines;
    Engine::Share<Timer::LoopingTimer> _refresh;
    bool _hasDetails = false;

    BOOST_DESCRIBE_CLASS(RaceLeaderboardDisplayer, (Component), (ToggleDetails), (),
                         (_line, _entries, _narrowWidth, _wideWidth))
};

}  // namespace Orvane::Race::UI
