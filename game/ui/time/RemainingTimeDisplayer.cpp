/*
 * Calls UpdateUI at each cycle of an endless timer of one second.
 */
#include "game/ui/time/RemainingTimeDisplayer.h"

namespace Orvane {

void RemainingTimeDisplayer::Initialize() {
    constexpr int WithoutEnd = -1;
    // Otherwise a second call would leave two timers at work.
    if (_updateTimer) _updateTimer->Dispose();
    _updateTimer = Engine::MakeShare<Timer::LoopingTimer>(*this, 1.0f, WithoutEnd);
    _updateTimer->OnCycleCompleted.Add(*this, [this] { UpdateUI(); });
    _updateTimer->Start();
    // The first cycle is over only after a second.
    UpdateUI();
}

}  // namespace Orvane
