#pragma once

#include <fmt/format.h>

#include <concepts>
#include <functional>
#include <type_traits>

#include "engine/base/Reflection.h"
#include "engine/base/Signal.h"
#include "game/core/debugger/OrvaneLogger.h"

namespace Orvane {

/// Tells parts of the game that don't know each other what has happened. There is one bus for each
/// type of event:
///
///     struct LapFinishedEvent { int Lap = 0; };
///
///     EventBus<LapFinishedEvent>::Register(*this, &LapCounter::OnLapFinished);
///     EventBus<LapFinishedEvent>::Raise({.Lap = 3});
///
/// Listeners hear it at once, in order of registration, until they unregister or end. What one of
/// them throws ends the raise and reaches the raiser.
template <class T>
class EventBus {
public:
    using Listeners = Engine::Signal<const T&>;

    /// The method takes the event or nothing. One that is registered already stays where it is.
    template <std::derived_from<Engine::Owner> Owner, class Method>
        requires std::is_member_function_pointer_v<Method>
    static void Register(Owner& owner, Method method) {
        if (!TheListeners().Has(owner, method)) TheListeners().Add(owner, method);
    }
    /// For a lambda, which takes the event or nothing.
    template <class Handler>
        requires(std::invocable<Handler, const T&> || std::invocable<Handler>)
    static Engine::Subscription Register(Engine::Owner& owner, Handler handler) {
        if constexpr (std::invocable<Handler, const T&>) {
            return TheListeners().Add(owner, std::move(handler));
        } else {
            return TheListeners().Add(owner, [handler](const T&) mutable { handler(); });
        }
    }
    template <std::derived_from<Engine::Owner> Owner, class Method>
    static void Unregister(Owner& owner, Method method) {
        TheListeners().Remove(owner, method);
    }

    static void Raise(const T& event = {}) {
        TheListeners().Raise(event);
        if (OnRaiseEventFinished) OnRaiseEventFinished();
    }
    static inline std::function<void()> OnRaiseEventFinished;

    static void Clear() {
        Debugger::OrvaneLogger::Log(fmt::format("Clearing {} EventBus with {} bindings.",
                                                Engine::ShortTypeName<T>(), CountListeners()));
        TheListeners().RemoveAll();
        OnRaiseEventFinished = nullptr;
    }
    static std::size_t CountListeners() { return TheListeners().CountHandlers(); }

private:
    static Listeners& TheListeners() {
        // Never destroyed: listeners may end later.
        static auto& listeners = *new Listeners();
        return listeners;
    }
};

}  // namespace Orvane
