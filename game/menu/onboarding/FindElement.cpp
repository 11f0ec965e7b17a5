/*
 * Tries the path in each open scene in turn, and the first scene that has such an object decides
 * the result.
 */
#include "game/menu/onboarding/FindElement.h"

#include "engine/scene/Scenes.h"

namespace Orvane {

Engine::RectTransform* FindElement(std::string_view path) {
    for (const Engine::Share<Engine::Scene>& scene : Engine::Scenes::All())
        if (Engine::Object* object = scene->Find(path)) return object->Get<Engine::RectTransform>();
    return nullptr;
}

}  // namespace Orvane
