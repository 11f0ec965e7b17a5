#pragma once

#include "engine/base/Signal.h"
#include "game/race/PaceMode.h"

namespace Orvane::Race {

/// How hard a rider pushes. For now the modes don't differ.
class RacePaceStrategy {
public:
    PaceMode CurrentMode() const { return _currentMode; }
    void SetMode(PaceMode newMode);

    Engine::Signal<PaceMode> OnPaceModeChanged;

private:
    PaceMode _currentMode = PaceMode::Fast;
};

}  // namespace Orvane::Race
