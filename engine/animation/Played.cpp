/*
 * Advances the enabled components once a frame in two passes, Movement before Reach, so that what
 * reaches for a target finds it already moved. Enabling links a component into the list of its
 * turn, and disabling unlinks it.
 */
#include "engine/animation/Played.h"

#include <array>

#include "engine/animation/Working.h"

namespace Engine {
namespace {

constexpr int PlaceInPhase = 20;  // in the animation phase, behind the animators

// Made on first use and never deleted, so components can still unlink while the program ends.
LinkedList<Played>& Working(PlayedOrder turn) {
    static auto& working =
        *new std::array<LinkedList<Played>, static_cast<std::size_t>(PlayedOrder::Count)>();
    return working[static_cast<std::size_t>(turn)];
}

}  // namespace

const bool Played::_runs = AddToFrame(FramePhase::Animation,
                                      {"Timelines and paths",
                                       [] {
                                           AdvanceAll(PlayedOrder::Movement);
                                           AdvanceAll(PlayedOrder::Reach);
                                       }},
                                      PlaceInPhase);

// Turn is asked only here, so its answer must not change while the component is enabled.
void Played::OnEnabled() {
    Working(Turn()).Add(*this);
}

void Played::AdvanceAll(PlayedOrder turn) {
    ForEachWorking(Working(turn), [](Played& played) { played.Advance(); });
}

}  // namespace Engine
