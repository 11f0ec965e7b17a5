/*
 * Passes its own type and colour to GroundDetection and ignores the position, being the same
 * ground throughout.
 */
#include "game/driving/ground/ObjectGroundEntity.h"

#include "engine/scene/Register.h"
#include "game/driving/ground/GroundDetection.h"

namespace Zelvic {

REGISTER_COMPONENT(ObjectGroundEntity);

Engine::Share<GroundConfig> ObjectGroundEntity::GetGroundConfig(Engine::Vector3) const {
    return GroundDetection::GetGroundConfig(GroundType, Color);
}

}  // namespace Zelvic
