#pragma once

#include <boost/describe/enum.hpp>

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Makes the calls of a scene file when a step of the race starts and when it ends. It may be there
/// before the race is.
class RaceStateEventListener : public Engine::Component {
public:
    enum class CurrentRaceState {
        RaceInit,
        RaceQualifying,
        RaceQualifyingResults,
        RaceTireSelection,
        RacePresentation,
        RaceCountdown,  // no step has this name
        Race,
        RaceLeaderboardState
    };
    BOOST_DESCRIBE_NESTED_ENUM(CurrentRaceState, RaceInit, RaceQualifying, RaceQualifyingResults,
                               RaceTireSelection, RacePresentation, RaceCountdown, Race,
                               RaceLeaderboardState)

    void OnStarted() override;

    Engine::Event<> OnStateStarted;
    Engine::Event<> OnStateCompleted;

private:
    void SubscribeToStateEvents();
    void Subscribe();

    CurrentRaceState _state = CurrentRaceState::Race;

    BOOST_DESCRIBE_CLASS(RaceStateEventListener, (Component), (OnStateStarted, OnStateCompleted),
                         (), (_state))
};

}  // namespace Orvane::Race
