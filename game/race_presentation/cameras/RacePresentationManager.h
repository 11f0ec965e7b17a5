#pragma once

#include "engine/assets/Event.h"
#include "game/core/commands/CommandSequencer.h"
#include "game/ui/time/TimedComponent.h"

namespace Orvane::Race {

/// Gives the race what is shown before and at its start, and lets a touch cut that short.
class RacePresentationManager : public Engine::Component {
public:
    static constexpr std::string_view Optional[] = {"RaceStartSequencer"};

    void OnCreated() override;

private:
    void SkipRacePresentation();

    Engine::Ref<CommandSequencer> _racePresentationSequencer;
    Engine::Ref<CommandSequencer> _raceStartSequencer;
    Engine::Ref<TimedComponent> _randomRacePresentationTimed;
    float _staticTimeAfterStartRace = 0;  // s
    bool _canSkipPresentation = false;
    bool _canSkipRaceStart = false;
    Engine::Event<> _actionAfterShowControls;

    BOOST_DESCRIBE_CLASS(RacePresentationManager, (Component), (), (),
                         (_racePresentationSequencer, _raceStartSequencer,
                          _randomRacePresentationTimed, _staticTimeAfterStartRace,
                          _canSkipPresentation, _canSkipRaceStart, _actionAfterShowControls))
};

}  // namespace Orvane::Race
