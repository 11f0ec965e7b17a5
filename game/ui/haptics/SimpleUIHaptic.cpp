/*
 * Registers a component that passes Play on to its haptic data.
 */
#include "game/ui/haptics/SimpleUIHaptic.h"

#include "engine/assets/DataReference.h"
#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(SimpleUIHaptic);

}  // namespace
}  // namespace Orvane
