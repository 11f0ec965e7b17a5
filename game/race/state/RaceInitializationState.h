#pragma once

#include "engine/base/Task.h"
#include "game/race/state/State.h"

namespace Orvane::Race {

/// Circuit, bikes and riders are brought together.
class RaceInitializationState final : public State {
protected:
    void OnStateStarted() override;

private:
    Engine::Task<> Run();
};

}  // namespace Orvane::Race
