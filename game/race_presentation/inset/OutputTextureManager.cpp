/*
 * Registers the component, whose calls only set or clear a camera's target.
 */
#include "game/race_presentation/inset/OutputTextureManager.h"

#include "engine/scene/Register.h"

namespace Orvane::Race {

REGISTER_COMPONENT(OutputTextureManager);

}  // namespace Orvane::Race
