/*
 * Registers both kinds of spawn point and answers for them whether bikes are being placed. Each
 * kind names its own state of the race, and the shared check compares that with the current one.
 */
#include "game/race/track/BaseSpawnPoint.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/render/WorldLines.h"
#include "engine/scene/Object.h"
#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(RaceSpawnPoint);
REGISTER_COMPONENT(QualifyingSpawnPoint);

// Without a race controller or without the state, this logs an error and answers false.
bool BaseSpawnPoint::IsValid() const {
    const RaceStateController* const race = RaceStateController::Instance();
    const State* const state = race ? InitializationState(*race) : nullptr;
    if (!state) Engine::Log::Error(fmt::format("[{}] State is null!", GetObject().Name()));
    return state && state->IsCurrent();
}

void BaseSpawnPoint::DrawLines(Engine::WorldLines& lines) const {
    lines.AddSphere(GetObject().Position(), 0.5f, LineColor());
}

}  // namespace Orvane::Race
