/*
 * Asks Scenes to load the linked scene as the active one, for taps and other callers.
 */
#include "engine/ui/SceneLink.h"

#include "engine/scene/Register.h"
#include "engine/scene/Scenes.h"

namespace Engine {

void SceneLink::Open() {
    Scenes::Load(Scene, {.Opening = SceneOpening::ReplacesAll, .BecomesActive = true});
}

namespace {

REGISTER_COMPONENT(SceneLink);

}  // namespace

}  // namespace Engine
