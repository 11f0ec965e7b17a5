#include "engine/ui/ContentFitter.h"

#include "engine/scene/Register.h"

namespace Engine {
namespace {

REGISTER_COMPONENT(ContentFitter);

}  // namespace
}  // namespace Engine
