#include "game/race/state/RaceStateCompleter.h"

#include "engine/base/Log.h"
#include "engine/base/Reflection.h"
#include "engine/scene/Register.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceStateCompleter);

namespace {

using Slot = Engine::Share<State> RaceStateController::*;
constexpr Slot SLOTS[] = {&RaceStateController::RaceInitializationState,
                          &RaceStateController::RaceTrackPresentationState,
                          &RaceStateController::RaceTrackPresentationEndState,
                          &RaceStateController::RaceTireSelectionState,
                          &RaceStateController::RacePresentationState,
                          &RaceStateController::RaceState,
                          &RaceStateController::RaceLeaderboardState};

}  // namespace

void RaceStateCompleter::Complete() {
    const auto index = static_cast<std::size_t>(_state);
    if (index >= std::size(SLOTS)) {
        Engine::Log::Warning("Unhandled race state: " + Engine::EnumName(_state));
        return;
    }
    RaceStateController* const controller = RaceStateController::Instance();
    if (!controller) return;
    const Engine::Share<State> state = controller->*SLOTS[index];
    if (state && state->IsCurrent()) state->Complete();
}

}  // namespace Orvane::Race
