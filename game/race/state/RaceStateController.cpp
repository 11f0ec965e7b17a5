#include "game/race/state/RaceStateController.h"

#include "engine/base/Error.h"

namespace Orvane::Race {

RaceStateController::RaceStateController() {
    if (_instance)
        throw Engine::InvalidOperation(
            "Multiple instances of RaceStateController detected. Ensure only one instance exists.");
    _instance = this;
}

void RaceStateController::Teardown() {
    StateList::Teardown();
    Leave();
}

void RaceStateController::Leave() {
    if (_instance == this) _instance = nullptr;
}

}  // namespace Orvane::Race
