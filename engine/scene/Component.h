#pragma once

#include <boost/describe/class.hpp>
#include <memory>

#include "engine/base/Cancellation.h"
#include "engine/base/Owner.h"
#include "engine/base/Ref.h"
#include "engine/scene/Routine.h"

namespace Engine {

class ComponentType;
class Object;

/// Something that an object can do. A constructor runs before the object is there: it starts no
/// task and sees no authored value. A hook that is overridden again calls the base's itself.
class Component : public Referable, public Owner {
public:
    /// Hooks of lower numbers run first. A class sets its own by declaring it again.
    static constexpr int Order = 0;

    Component();
    ~Component() override;

    Object& GetObject() const { return *_object; }
    const ComponentType& Type() const { return *_type; }

    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool isEnabled);
    /// Enabled, on an object that is active in the scene, and not destroyed.
    bool IsWorking() const { return _isWorking && IsAlive(); }

    void Destroy();
    /// Cancelled when this is destroyed.
    CancellationToken DestructionToken();

    /// Once, when the object first becomes active. Operations may be called earlier.
    virtual void OnCreated() {}
    virtual void OnEnabled() {}
    /// Once, before the first physics, frame or late hook and before the object is first drawn.
    virtual void OnStarted() {}
    virtual void OnPhysics() {}
    virtual void OnFrame() {}
    virtual void OnLate() {}
    virtual void OnDisabled() {}
    /// Once for every component, also for one that was never active.
    virtual void OnDestroyed() {}
    virtual void OnFocusChanged(bool hasFocus) {}
    virtual void OnQuitting() {}
    /// Its object stands below another one than before, also while a file is read. Only for what
    /// keeps up with its parent: nothing else may be touched.
    virtual void OnParentChanged() {}

private:
    friend class Lifecycle;
    friend class Object;
    friend class RoutineFrame;

    const ComponentType* _type = nullptr;
    Object* _object = nullptr;
    Share<Object> _keptObject;
    std::unique_ptr<CancellationSource> _destruction;
    LinkedList<RoutineFrame> _routines;
    bool _enabled = true;
    bool _isCreated = false;
    bool _isWorking = false;
    bool _isStarted = false;

    BOOST_DESCRIBE_CLASS(Component, (), (SetEnabled), (), (_enabled))
};

}  // namespace Engine
