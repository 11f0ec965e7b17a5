#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Share.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace Engine {

class Scene;

enum class KeepPose { Local, World };

/// A named place in a scene, with components and further objects below it.
class Object final : public Referable, public Transform {
public:
    /// Made in the active scene, or below a parent as its last child.
    static Object& Create(std::string name);
    static Object& Create(std::string name, Object& parent);

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    const std::string& Tag() const { return _tag; }
    void SetTag(std::string tag) { _tag = std::move(tag); }
    /// From 0 to 31: decides which cameras see it and what it meets.
    int Layer() const { return _layer; }
    void SetLayer(int layer) { _layer = layer; }

    /// Its own flag. It is active in the scene when all above it are active too.
    bool IsActive() const { return _active; }
    bool IsActiveInScene() const { return _isActiveInScene; }
    void SetActive(bool isActive);

    /// None for a template that is not in any scene.
    Engine::Scene* Scene() const { return _scene; }
    /// Off its parent, into a scene that no load closes.
    void SurviveSceneLoads();

    Object* Parent() const { return _parent; }
    /// None moves it to the top of the active scene.
    void SetParent(Object* parent, KeepPose keeps = KeepPose::World);
    const std::vector<Share<Object>>& Children() const { return _children; }
    int SiblingIndex() const;
    /// Held to what is possible, so -1 is not the last: use MoveLast.
    void SetSiblingIndex(int index);
    void MoveFirst() { SetSiblingIndex(0); }
    void MoveLast();
    bool IsBelow(const Object& other) const;
    /// Grows whenever its children change: which there are, their order, and which are active.
    std::uint32_t ArrangementVersion() const { return _arrangement; }

    /// "Panel/Title", along direct children; none when one is missing. The first one where names
    /// are equal.
    Object* Find(std::string_view path);
    /// The first object of this name below, depth first.
    Object* FindDeep(std::string_view name);

    const std::vector<Share<Component>>& Components() const { return _components; }
    template <class T>
    T& Add() {
        return static_cast<T&>(AddComponent(typeid(T)));
    }
    Component& AddComponent(const std::type_info& type);
    Component& AddComponent(const ComponentType& type);

    /// T is a component's type or an interface. None when there is none.
    template <class T>
    T* Get() const {
        for (const Share<Component>& component : _components)
            if (T* found = As<T>(*component)) return found;
        return nullptr;
    }
    template <class T>
    T& GetOrAdd() {
        T* found = Get<T>();
        return found ? *found : Add<T>();
    }
    /// The nearest one, on this object or above it.
    template <class T>
    T* GetAbove() const {
        for (const Object* object = this; object; object = object->_parent)
            if (T* found = object->Get<T>()) return found;
        return nullptr;
    }
    /// On this object or below it, depth first.
    template <class T>
    T* GetBelow(bool includesInactive = false) const {
        T* first = nullptr;
        ForEachBelow<T>(includesInactive, [&](T& found) {
            first = &found;
            return false;
        });
        return first;
    }
    template <class T>
    std::vector<T*> GetAllBelow(bool includesInactive = false) const {
        std::vector<T*> all;
        ForEachBelow<T>(includesInactive, [&](T& found) {
            all.push_back(&found);
            return true;
        });
        return all;
    }

    /// At once it leaves the tree and reads as missing; its hooks run at the end of the frame.
    void Destroy();
    /// With its hooks inside the call.
    void DestroyNow();
    void DestroyChildren();

    /// A copy with everything below it, as last child of `parent`, local values kept. References
    /// into the original point into the copy. Its created and enabled hooks run before the call
    /// returns.
    Object& Copy(Object& parent) const;
    /// At the top of the active scene.
    Object& Copy() const;
    /// Puts something that belongs to no scene yet below this one.
    Object& Attach(Share<Object> newcomer);

    /// "Menu/Home/Duel", for messages.
    std::string Path() const;

private:
    friend class Blueprint;
    friend class Lifecycle;
    friend class Engine::Scene;
    friend class Copier;

    explicit Object(std::string name) : _name(std::move(name)) {}

    template <class T>
    static T* As(Component& component) {
        if constexpr (std::is_base_of_v<Component, T>) {
            if (typeid(component) == typeid(T)) return static_cast<T*>(&component);
        }
        return dynamic_cast<T*>(&component);
    }
    // The walk stops when `visit` answers false.
    template <class T, class Visit>
    bool ForEachBelow(bool includesInactive, const Visit& visit) const {
        if (!includesInactive && !_active) return true;
        for (const Share<Component>& component : _components) {
            T* found = As<T>(*component);
            if (found && !visit(*found)) return false;
        }
        for (const Share<Object>& child : _children)
            if (!child->ForEachBelow<T>(includesInactive, visit)) return false;
        return true;
    }

    const Transform* ParentTransform() const override { return _parent; }
    void MarkChildrenMoved() override;
    void Adopt(Share<Object> child);
    Share<Object> Detach();
    void SetScene(Engine::Scene* scene);
    // Without hooks: for what is still being put together.
    Component& AttachComponent(const ComponentType& type);

    std::string _name;
    std::string _tag;
    std::vector<Share<Object>> _children;
    std::vector<Share<Component>> _components;
    Object* _parent = nullptr;
    Engine::Scene* _scene = nullptr;
    std::uint32_t _arrangement = 0;
    int _layer = 0;
    bool _active = true;
    bool _isActiveInScene = false;

    // What events in files may ask of it.
    BOOST_DESCRIBE_CLASS(Object, (), (SetActive, Destroy), (), ())
};

}  // namespace Engine
