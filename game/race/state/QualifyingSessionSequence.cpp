/*
 * Loads the states of the timed qualifying and then switches on the object that shows the riders.
 */
#include "game/race/state/QualifyingSessionSequence.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifyingSessionSequence);

void QualifyingSessionSequence::Load() {
    GrandPrixQualifyingSessionSequence::Load();
    _riders->SetActive(true);
}

}  // namespace Orvane::Race
