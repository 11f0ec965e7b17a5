/*
 * Puts its object at the circuit's last checkpoint when created, and leaves it in place if there
 * is no circuit or no checkpoint.
 */
#include "game/race_presentation/environment/Spectators.h"

#include "engine/scene/Register.h"
#include "game/race/track/Circuit.h"

namespace Orvane::Race {

REGISTER_COMPONENT(Spectators);

void Spectators::OnCreated() {
    const auto* const circuit = GetObject().GetAbove<Circuit>();
    if (circuit && !circuit->Data().Checkpoints.empty())
        GetObject().SetPosition(circuit->Data().Checkpoints.back().Position);
}

}  // namespace Orvane::Race
