/*
 * Runs a timed qualifying from its start until the race timer is reached, in place of the base's
 * own start. The teams are active at once, but the control event waits until the scenes are set
 * up. When the timer is reached, EndRace closes the session in RaceManager and completes the step.
 */
#include "game/race/state/TimedSessionState.h"

#include "game/bike/events/RaceControlEvent.h"
#include "game/core/events/EventBus.h"
#include "game/core/scenes/ISceneLoadingService.h"
#include "game/core/service/ServiceLocator.h"
#include "game/race/RaceManager.h"
#include "game/race/state/RaceStateController.h"

namespace Orvane::Race {

void TimedSessionState::OnStateStarted() {
    RaceManager& race = *RaceManager::Instance();
    race.OnRaceTimerReached.Add(*this, &TimedSessionState::EndRace);
    race.InitAIEntities();
    race.StartTimedSession();
    race.StartPositioningService();
    // Makes HasPassedControl true from here on, even while GiveControl still waits for the scenes.
    _activeAI = true;
    TellStart();
    Skip.Raise();

    // The screens of the qualifying may still be on their way.
    const auto scenes =
        Service::ServiceLocator::Current().Need<SceneLoading::ISceneLoadingService>();
    if (scenes->AllSceneIsSetup()) return GiveControl();
    scenes->OnSetupComplete.Add(*this, &TimedSessionState::GiveControl);
}

void TimedSessionState::GiveControl() {
    // The scenes may be ready only after the session has ended, and then no control event must go
    // out.
    if (!IsCurrent()) return;
    EventBus<RaceControlEvent>::Raise();
    // Whoever waits for the presentation of a race gets ready now.
    if (const auto& presentation = RaceStateController::Instance()->RacePresentationState)
        presentation->OnStarted.Raise();
}

void TimedSessionState::EndRace() {
    if (!IsCurrent()) return;
    RaceManager::Instance()->EndTimedSession();
    Complete();
}

}  // namespace Orvane::Race
