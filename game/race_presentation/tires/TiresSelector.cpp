#include "game/race_presentation/tires/TiresSelector.h"

#include "engine/scene/Register.h"

namespace Orvane::Tires {

REGISTER_COMPONENT(TireSelector);
REGISTER_COMPONENT(TiresSelector);

}  // namespace Orvane::Tires
