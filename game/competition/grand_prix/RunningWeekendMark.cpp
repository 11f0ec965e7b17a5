/*
 * Asks the database once a second whether there is a current weekend and switches the mark to
 * match, so it follows both start and end.
 */
#include "game/competition/grand_prix/RunningWeekendMark.h"

#include "engine/scene/Register.h"
#include "game/tables/competition/GrandPrixDatabase.h"

namespace Orvane {

REGISTER_COMPONENT(RunningWeekendMark);

void RunningWeekendMark::OnStarted() {
    constexpr float Interval = 1;  // s
    _timer = Engine::MakeShare<Timer::LoopingTimer>(*this, Interval, -1);
    _timer->OnCycleCompleted.Add(*this, &RunningWeekendMark::Refresh);
    _timer->Start();
    // Sets the mark at once instead of after the first interval.
    Refresh();
}

void RunningWeekendMark::Refresh() {
    _mark->SetActive(GrandPrixDatabase::GetInstance()->GetCurrentGrandPrix() != nullptr);
}

}  // namespace Orvane
