/*
 * Registers QualityChoice as a component; its Select hands the level to the device.
 */
#include "engine/render/QualityChoice.h"

#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(QualityChoice);

}  // namespace
}  // namespace Engine
