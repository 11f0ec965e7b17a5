#include "engine/animation/Played.h"

#include <array>

#include "engine/base/Log.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

constexpr int Place = 20;  // in the animation phase, behind the animators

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
                                      Place);

void Played::OnEnabled() {
    Working(Turn()).Add(*this);
}

void Played::AdvanceAll(PlayedOrder turn) {
    LinkedList<Played> due;
    due.Append(Working(turn));
    // Each goes back before its turn: it may switch off itself or others, and these leave by
    // themselves.
    while (Played* played = due.First()) {
        Working(turn).Add(*played);
        if (!played->IsWorking()) continue;
        const Share<Played> keeps(played);
        try {
            played->Advance();
        } catch (...) {
            Log::Exception(played->GetObject().Path());
        }
    }
}

}  // namespace Engine
