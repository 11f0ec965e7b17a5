/*
 * Rebuilds the layout of the listed objects or, with an empty list, from its own object.
 */
#include "game/ui/layout/Rebuilder.h"

#include "engine/scene/Register.h"
#include "game/core/utils/TransformExtensions.h"

namespace Orvane {

REGISTER_COMPONENT(Rebuilder);

void Rebuilder::Rebuild() {
    if (_objectsToRebuild.empty()) return Utils::Rebuild(&GetObject());
    Utils::Rebuild(_objectsToRebuild);
}

}  // namespace Orvane
