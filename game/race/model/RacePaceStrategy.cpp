/*
 * Switches the pace mode and tells listeners, but only on a real change; the mode is stored first,
 * so they already read the new one.
 */
#include "game/race/model/RacePaceStrategy.h"

#include "engine/base/Log.h"

namespace Orvane::Race {

void RacePaceStrategy::SetMode(PaceMode newMode) {
    static bool isKnown = false;
    if (!isKnown) Engine::Log::Info("Pace modes change nothing yet but their name.");
    isKnown = true;
    if (newMode == _currentMode) return;
    _currentMode = newMode;
    OnPaceModeChanged.Raise(newMode);
}

}  // namespace Orvane::Race
