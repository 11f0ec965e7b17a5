#pragma once

#include "engine/base/Task.h"

namespace Engine {

class Component;

/// What a component has running that ends with its activity.
class RoutineFrame : public Link {
public:
    virtual void StopRoutine() = 0;

protected:
    ~RoutineFrame() = default;
    void Join(Component& component);
};

class RoutinePromise;

/// A task of a component that stops at its present wait when the component is destroyed or its
/// object becomes inactive. Only a component's own methods can be routines.
class [[nodiscard]] Routine : public Task<> {
public:
    using promise_type = RoutinePromise;
    Routine() = default;
    explicit Routine(Task<> task) : Task(std::move(task)) {}
};

class RoutinePromise : public TaskPromiseBase<void>, public RoutineFrame {
public:
    template <std::derived_from<Component> Self, class... Rest>
    explicit RoutinePromise(Self& self, Rest&...) {
        _handle = std::coroutine_handle<RoutinePromise>::from_promise(*this);
        Keep(self);
        Join(self);
    }
    Routine get_return_object() { return Routine(TaskPromiseBase::get_return_object()); }
    void return_void() {}
    void StopRoutine() override { Stop(); }
};

}  // namespace Engine
