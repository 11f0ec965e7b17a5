/*
 * Keeps the tree of objects and tells Lifecycle when a change switches part of it on or off. An
 * object is held by its parent's list or, at the top, by the roots of its scene; _parent and
 * _scene are plain pointers that have to match these lists. Attach links a newcomer before
 * activating it, so its hooks find it in place. A move reads the world pose, detaches, links anew,
 * and only then compares the activity before and after.
 */
#include "engine/scene/Object.h"

#include <algorithm>

#include "engine/assets/RegisterData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Copier.h"
#include "engine/scene/Lifecycle.h"
#include "engine/scene/Scenes.h"

namespace Engine {

Object& Object::Create(std::string name) {
    return Scenes::Active().Attach(Share<Object>(new Object(std::move(name))));
}

Object& Object::Create(std::string name, Object& parent) {
    return parent.Attach(Share<Object>(new Object(std::move(name))));
}

Object& Object::Attach(Share<Object> newcomer) {
    Object& object = *newcomer;
    Adopt(std::move(newcomer));
    // Below what is gone nothing lives: it could neither be found nor end.
    if (!IsAlive()) {
        object.Destroy();
    } else if (_isActiveInScene && object._active) {
        Lifecycle::Activate(object);
    }
    return object;
}

// Links without activating, so it also serves trees that are still being built and have no scene.
void Object::Adopt(Share<Object> child) {
    Object& object = *child;
    _children.push_back(std::move(child));
    ++_arrangement;
    object._parent = this;
    object.SetScene(_scene);
    object.MarkMoved();
    for (const Share<Component>& component : object._components)
        component->OnParentChanged();
}

Share<Object> Object::Detach() {
    // Made before the erase, since the list may hold the last share.
    Share<Object> self(this);
    std::vector<Share<Object>>* siblings = _parent  ? &_parent->_children
                                           : _scene ? &_scene->_roots
                                                    : nullptr;
    if (siblings) std::erase(*siblings, self);
    if (_parent) ++_parent->_arrangement;
    return self;
}

void Object::SetScene(Engine::Scene* scene) {
    // Stopping here relies on a whole subtree sharing one scene.
    if (_scene == scene) return;
    _scene = scene;
    for (const Share<Object>& child : _children)
        child->SetScene(scene);
}

void Object::SetActive(bool isActive) {
    if (_active == isActive || !IsAlive()) return;
    // A hook may destroy the object during the call.
    const Share<Object> keeps(this);
    _active = isActive;
    if (_parent) ++_parent->_arrangement;
    // A root counts as active above as long as it has a scene. A template has none, so only its
    // own flag changes.
    const bool isParentActive = _parent ? _parent->_isActiveInScene : _scene != nullptr;
    if (!isParentActive) return;
    if (isActive) {
        Lifecycle::Activate(*this);
    } else {
        Lifecycle::Deactivate(*this);
    }
}

void Object::SurviveSceneLoads() {
    // Something below an object that already survives stays where it is.
    if (_scene == &Scenes::Surviving() || !IsAlive()) return;
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    Share<Object> self = Detach();
    const bool wasActive = _isActiveInScene;
    _parent = nullptr;
    SetScene(&Scenes::Surviving());
    _scene->_roots.push_back(std::move(self));
    MarkMoved();
    SetPosition(position);
    SetRotation(rotation);
    if (_active && !wasActive) Lifecycle::Activate(*this);
}

void Object::SetParent(Object* parent, KeepPose keeps) {
    if (parent == _parent || !IsAlive()) return;
    // Put below itself, a branch would form a ring that no scene holds.
    if (parent && (!parent->IsAlive() || parent == this || parent->IsBelow(*this))) return;
    // Read while the old parent still counts, since the world pose depends on it.
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const bool wasActive = _isActiveInScene;

    Share<Object> self = Detach();
    _parent = nullptr;
    if (parent) {
        parent->Adopt(self);
    } else {
        SetScene(&Scenes::Active());
        _scene->_roots.push_back(self);
        MarkMoved();
    }
    if (keeps == KeepPose::World) {
        SetPosition(position);
        SetRotation(rotation);
    }

    // Between two active places nothing changes here, so neither enabled nor disabled hooks run.
    const bool isActive = _active && (parent ? parent->_isActiveInScene : true);
    if (isActive && !wasActive) Lifecycle::Activate(*this);
    if (!isActive && wasActive) Lifecycle::Deactivate(*this);
}

int Object::SiblingIndex() const {
    const std::vector<Share<Object>>* siblings = _parent  ? &_parent->_children
                                                 : _scene ? &_scene->_roots
                                                          : nullptr;
    if (!siblings) return 0;
    // A destroyed object may still know its parent but is no longer in the list; the answer is
    // then the list's size.
    const auto place =
        std::find_if(siblings->begin(), siblings->end(),
                     [this](const Share<Object>& sibling) { return sibling.Get() == this; });
    return static_cast<int>(place - siblings->begin());
}

void Object::SetSiblingIndex(int index) {
    std::vector<Share<Object>>* siblings = _parent  ? &_parent->_children
                                           : _scene ? &_scene->_roots
                                                    : nullptr;
    if (!siblings || !IsAlive()) return;
    const auto from = siblings->begin() + SiblingIndex();
    // MoveLast relies on this clamp: it passes the size, which becomes the last index.
    const auto to =
        siblings->begin() + std::clamp(index, 0, static_cast<int>(siblings->size()) - 1);
    // Moving A of A B C D to index 2 rotates the first three and gives B C A D. The others keep
    // their order.
    if (from < to) std::rotate(from, from + 1, to + 1);
    if (to < from) std::rotate(to, from, from + 1);
    if (_parent) ++_parent->_arrangement;
}

void Object::MoveLast() {
    SetSiblingIndex(static_cast<int>(_parent ? _parent->_children.size() : _scene->_roots.size()));
}

bool Object::IsBelow(const Object& other) const {
    for (const Object* above = _parent; above; above = above->_parent)
        if (above == &other) return true;
    return false;
}

Object* Object::Find(std::string_view path) {
    Object* place = this;
    // "Panel/Title" looks for Panel among the children, then for Title below it. An empty path
    // answers this object. Only the first Panel is followed, even if just a second one has a
    // Title.
    while (place && !path.empty()) {
        const std::size_t slash = path.find('/');
        const std::string_view name = path.substr(0, slash);
        path = slash == std::string_view::npos ? "" : path.substr(slash + 1);
        const auto child = std::find_if(place->_children.begin(), place->_children.end(),
                                        [&](const Share<Object>& c) { return c->_name == name; });
        place = child == place->_children.end() ? nullptr : child->Get();
    }
    return place;
}

Object* Object::FindDeep(std::string_view name) {
    for (const Share<Object>& child : _children) {
        if (child->_name == name) return child.Get();
        if (Object* found = child->FindDeep(name)) return found;
    }
    return nullptr;
}

// Leaves the hooks to others: AddComponent runs them at once, while a tree being built gets them
// when it is activated.
Component& Object::AttachComponent(const ComponentType& type) {
    const Share<Referable> made = type.Create();
    const Share<Component> component(static_cast<Component*>(made.Get()));
    _components.push_back(component);
    component->_type = &type;
    component->_object = this;
    return *component;
}

Component& Object::AddComponent(const std::type_info& type) {
    return AddComponent(ComponentType::Of(type));
}

Component& Object::AddComponent(const ComponentType& type) {
    Component& component = AttachComponent(type);
    if (IsAlive()) {
        Lifecycle::Added(component);
    } else {
        // Added to something gone, it is destroyed at once. The caller's reference stays good for
        // now, because the list of removals holds the component.
        component.Destroy();
    }
    return component;
}

void Object::Destroy() {
    Lifecycle::Destroy(*this);
}

void Object::DestroyNow() {
    Lifecycle::Destroy(*this);
    // Runs the hooks of everything that waits for removal, not just of this object.
    Lifecycle::RunRemovals();
}

void Object::DestroyChildren() {
    // A copy, because each Destroy erases the child from _children.
    const std::vector<Share<Object>> children = _children;
    for (const Share<Object>& child : children)
        child->Destroy();
}

Object& Object::Copy(Object& parent) const {
    return parent.Attach(Copier::Copy(*this));
}
Object& Object::Copy() const {
    return Scenes::Active().Attach(Copier::Copy(*this));
}

std::string Object::Path() const {
    return _parent ? _parent->Path() + "/" + _name : _name;
}

void Object::MarkChildrenMoved() {
    for (const Share<Object>& child : _children)
        child->MarkMoved();
}

namespace {

REGISTER_DATA(Object);

}  // namespace

}  // namespace Engine
