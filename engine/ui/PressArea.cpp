/*
 * Registers PressArea as a component; its events are raised in the header.
 */
#include "engine/ui/PressArea.h"

#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(PressArea);

}  // namespace
}  // namespace Engine
