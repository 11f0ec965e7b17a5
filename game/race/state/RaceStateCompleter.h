#pragma once

#include <boost/describe/enum.hpp>

#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Lets a button end a step of the race, as long as that step is running.
class RaceStateCompleter : public Engine::Component {
public:
    enum class CurrentRaceState {
        RaceInit,
        RaceQualifying,
        RaceQualifyingResults,
        RaceTireSelection,
        RacePresentation,
        Race,
        RaceLeaderboardState,
        TrackPresentation  // no step has this name
    };
    BOOST_DESCRIBE_NESTED_ENUM(CurrentRaceState, RaceInit, RaceQualifying, RaceQualifyingResults,
                               RaceTireSelection, RacePresentation, Race, RaceLeaderboardState,
                               TrackPresentation)

    void Complete();

private:
    CurrentRaceState _state = CurrentRaceState::RaceInit;

    BOOST_DESCRIBE_CLASS(RaceStateCompleter, (Component), (Complete), (), (_state))
};

}  // namespace Orvane::Race
