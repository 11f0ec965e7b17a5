#pragma once

#include "engine/base/Share.h"
#include "game/race/state/State.h"

namespace Orvane::Race {

/// The steps of the present race, by their role. It does not walk through them yet: whoever runs a
/// race starts and completes them.
class RaceStateController {
public:
    RaceStateController() { _instance = this; }
    ~RaceStateController() {
        if (_instance == this) _instance = nullptr;
    }
    RaceStateController(const RaceStateController&) = delete;
    RaceStateController& operator=(const RaceStateController&) = delete;

    /// None outside of a race.
    static RaceStateController* Instance() { return _instance; }

    Engine::Share<State> RaceTrackPresentationState;
    Engine::Share<State> RaceState;

private:
    static inline RaceStateController* _instance = nullptr;
};

}  // namespace Orvane::Race
