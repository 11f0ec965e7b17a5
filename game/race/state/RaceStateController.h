#pragma once

#include "game/race/state/StateList.h"

namespace Orvane::Race {

/// The course of the present race, and its steps by their role. A race that leaves one out leaves
/// its place empty.
class RaceStateController : public StateList {
public:
    /// Throws while there is another one: the old race must be gone first.
    RaceStateController();
    ~RaceStateController() override { Leave(); }

    /// None outside of a race.
    static RaceStateController* Instance() { return _instance; }
    /// A race has all its steps.
    static inline Engine::Signal<> OnRaceStateInit;
    void OnStatesInitialize() { OnRaceStateInit.Raise(); }

    Engine::Share<State> RaceInitializationState;
    Engine::Share<State> RaceTrackPresentationState;
    Engine::Share<State> RaceTrackPresentationEndState;
    Engine::Share<State> RaceTireSelectionState;
    Engine::Share<State> RacePresentationState;
    Engine::Share<State> RaceState;
    Engine::Share<State> RaceLeaderboardState;
    Engine::Share<State> EndTimedSessionState;

    void Teardown() override;

private:
    void Leave();

    static inline RaceStateController* _instance = nullptr;
};

}  // namespace Orvane::Race
