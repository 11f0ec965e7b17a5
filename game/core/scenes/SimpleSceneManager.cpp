/*
 * Registers the scene manager whose loading step ends at once.
 */
#include "game/core/scenes/SimpleSceneManager.h"

#include "engine/scene/Register.h"

namespace Orvane {

REGISTER_COMPONENT(SimpleSceneManager);

}  // namespace Orvane
