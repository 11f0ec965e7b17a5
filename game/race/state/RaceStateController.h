#pragma once

#include <optional>

#include "game/core/online/Undisturbed.h"
#include "game/race/state/RacePresentationState.h"
#include "game/race/state/RaceState.h"
#include "game/race/state/StateList.h"
#include "game/race/state/TireSelectionState.h"
#include "game/race/state/TrackPresentationEndState.h"
#include "game/race/state/TrackPresentationState.h"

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
    void OnStatesInitialize();

    /// Something is missing without which there is no race: it is logged, and the course ends here.
    void Fail(const std::exception_ptr& failure);
    Engine::Signal<> OnFailed;

    Engine::Share<State> RaceInitializationState;
    Engine::Share<TrackPresentationState> RaceTrackPresentationState;
    Engine::Share<TrackPresentationEndState> RaceTrackPresentationEndState;
    Engine::Share<TireSelectionState> RaceTireSelectionState;
    Engine::Share<Race::RacePresentationState> RacePresentationState;
    Engine::Share<Race::RaceState> RaceState;
    Engine::Share<State> RaceLeaderboardState;
    Engine::Share<State> EndTimedSessionState;
    /// In which the results are looked at, whatever kind of race it was.
    const Engine::Share<State>& ResultsState() const {
        return RaceLeaderboardState ? RaceLeaderboardState : EndTimedSessionState;
    }

    void Teardown() override;

protected:
    void OnStateCancelled() override;

private:
    void Leave();

    static inline RaceStateController* _instance = nullptr;
    std::optional<Undisturbed> _undisturbed;  // until the race itself is over
};

}  // namespace Orvane::Race
