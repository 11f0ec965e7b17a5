#pragma once

#include <vector>

#include "engine/assets/AuthoredType.h"
#include "engine/assets/EventValue.h"
#include "engine/base/Signal.h"

namespace Engine {

/// One call that a file asks an event to make.
struct EventCall {
    Ref<Referable> Target;
    const AuthoredType::Operation* Operation = nullptr;
    EventValue Value;
    bool TakesCarried = false;  // hands on what the event carries instead of Value
};

class EventBase {
public:
    void AddCall(EventCall call) { _calls.push_back(std::move(call)); }
    const std::vector<EventCall>& Calls() const { return _calls; }
    void Rebind(const Copies& copies);

protected:
    void MakeCalls(const EventValue& carried) const;

private:
    std::vector<EventCall> _calls;
};

/// An event of a component or data asset: first it makes the calls that the file asks for, in
/// order, then it tells the listeners that code has added.
template <class... Args>
class Event : public EventBase {
public:
    using Listener = std::function<void(Args...)>;

    Subscription Add(Owner& owner, Listener listener) {
        return _listeners.Add(owner, std::move(listener));
    }
    template <class T, class Base>
        requires std::derived_from<T, Owner>
    Subscription Add(T& owner, void (Base::*method)(Args...)) {
        return _listeners.Add(owner, method);
    }
    Subscription Add(Listener listener) { return _listeners.Add(std::move(listener)); }
    template <class T, class Base>
    void Remove(T& owner, void (Base::*method)(Args...)) {
        _listeners.Remove(owner, method);
    }
    /// The calls of the file stay.
    void RemoveAll() { _listeners.RemoveAll(); }

    void Raise(Args... args) const {
        if (!Calls().empty()) MakeCalls(Carried(args...));
        _listeners.Raise(args...);
    }

private:
    static EventValue Carried() { return {}; }
    template <class First, class... Rest>
    static EventValue Carried(const First& first, const Rest&...) {
        return EventValue(first);
    }

    Signal<Args...> _listeners;
};

}  // namespace Engine
