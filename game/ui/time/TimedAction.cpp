/*
 * Registers TimedAction as a component; what it does stands in its header.
 */
#include "game/ui/time/TimedAction.h"

#include "engine/scene/Register.h"

namespace Orvane {
namespace {

REGISTER_COMPONENT(TimedAction);

}  // namespace
}  // namespace Orvane
