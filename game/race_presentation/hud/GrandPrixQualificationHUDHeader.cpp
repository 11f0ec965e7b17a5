/*
 * Writes on each frame what remains of the session, its total time less its general timer, and
 * stays at zero once the timer has run past the total.
 */
#include "game/race_presentation/hud/GrandPrixQualificationHUDHeader.h"

#include <algorithm>

#include "engine/scene/Register.h"
#include "game/core/time/TimeExtensions.h"
#include "game/race/RaceManager.h"

namespace Orvane::Race::UI {

REGISTER_COMPONENT(GrandPrixQualificationHUDHeader);

void GrandPrixQualificationHUDHeader::OnFrame() {
    const RaceSession& session = RaceManager::Instance()->Session();
    const float left = session.TotalTime - session.Timers.GeneralTimer();
    _currentTime->Text = TimeExtensions::ToRaceTimeString(std::max(left, 0.0f));
}

}  // namespace Orvane::Race::UI
