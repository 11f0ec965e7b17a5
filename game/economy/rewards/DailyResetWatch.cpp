/*
 * Lets the daily data check for a new day about every half second rather than in every frame.
 */
#include "game/economy/rewards/DailyResetWatch.h"

#include "engine/base/Time.h"
#include "engine/scene/Register.h"
#include "game/core/service/ServiceLocator.h"
#include "game/records/DailyData.h"
#include "game/records/GameState.h"
#include "game/records/IGameStateService.h"

namespace Orvane {

REGISTER_COMPONENT(DailyResetWatch);

void DailyResetWatch::OnFrame() {
    const double now = Engine::Time::RealTime();
    if (now < _nextCheck) return;
    // Moved on before the service is looked for, so that its absence also costs just one look per
    // half second.
    _nextCheck = now + 0.5;
    // Absent during a restart.
    if (Service::ServiceLocator::Current().Has<GameStateSystem::IGameStateService>())
        DailyData::ResetDataIfNeeded();
}

}  // namespace Orvane
