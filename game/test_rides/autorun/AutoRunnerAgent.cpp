/*
 * Raises the action set for its scene once an automatic run is on, at once or after a delay.
 */
#include "game/test_rides/autorun/AutoRunnerAgent.h"

#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/autorun/IAutoRunnerService.h"

namespace Orvane::Race {

REGISTER_COMPONENT(AutoRunnerAgent);

void AutoRunnerAgent::OnStarted() {
    const Service::ServiceLocator& services = Service::ServiceLocator::Current();
    if (!services.Has<IAutoRunnerService>()) return;  // a race of the testers has none
    const auto runner = services.Get<IAutoRunnerService>();
    // The run may have begun before this scene did, and then its start signal won't reach this
    // agent; otherwise it waits for that.
    if (runner->IsRunning()) return Act();
    runner->OnStartedRunning.Add(*this, &AutoRunnerAgent::Act);
}

void AutoRunnerAgent::Act() {
    if (_delay <= 0) return _autoRunnerAction.Raise();
    // Kept in a member, because the timer has to outlive this call.
    _delayTimer = Engine::MakeShare<Timer::CountdownTimer>(*this, _delay);
    _delayTimer->OnTimerStop.Add(*this, [this] { _autoRunnerAction.Raise(); });
    _delayTimer->Start();
}

}  // namespace Orvane::Race
