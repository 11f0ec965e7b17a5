#include "game/race/state/QualifyingSessionSequence.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(QualifyingSessionSequence);

}  // namespace Orvane::Race
