/*
 * Holds the top objects of a scene and activates newcomers once they are linked in.
 */
#include "engine/scene/Scene.h"

#include "engine/scene/Lifecycle.h"

namespace Engine {

Object* Scene::Find(std::string_view path) const {
    const std::size_t slash = path.find('/');
    for (const Share<Object>& root : _roots) {
        // Only the first root of that name is searched: for "Menu/Home", a second Menu isn't tried
        // when the first has no Home.
        if (root->Name() != path.substr(0, slash)) continue;
        return slash == std::string_view::npos ? root.Get() : root->Find(path.substr(slash + 1));
    }
    return nullptr;
}

Object& Scene::Attach(Share<Object> newcomer) {
    Object& object = *newcomer;
    Adopt(std::move(newcomer));
    if (object.IsActive()) Lifecycle::Activate(object);
    return object;
}

void Scene::Adopt(Share<Object> newcomer) {
    newcomer->SetScene(this);
    _roots.push_back(std::move(newcomer));
}

}  // namespace Engine
