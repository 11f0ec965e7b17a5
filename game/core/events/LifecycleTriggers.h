/*
 * Each component overrides one lifecycle method and raises its own event there, without arguments.
 * They share no state and don't know each other, so an object that needs several moments takes
 * several components.
 */
#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

// Components that make the calls of a scene file at one moment of their life.

namespace Orvane::Utils::Events {

class OnAwakeTriggerEvent : public Engine::Component {
public:
    void OnCreated() override { OnAwake.Raise(); }
    Engine::Event<> OnAwake;

private:
    // Describes the event as a public member under its C++ name, so renaming the member also
    // changes the name that reflection gives.
    BOOST_DESCRIBE_CLASS(OnAwakeTriggerEvent, (Component), (OnAwake), (), ())
};

class OnStartTriggerEvent : public Engine::Component {
public:
    void OnStarted() override { OnStart.Raise(); }
    Engine::Event<> OnStart;

private:
    BOOST_DESCRIBE_CLASS(OnStartTriggerEvent, (Component), (OnStart), (), ())
};

class OnEnableTriggerEvent : public Engine::Component {
public:
    void OnEnabled() override { OnEnableEvent.Raise(); }
    Engine::Event<> OnEnableEvent;

private:
    BOOST_DESCRIBE_CLASS(OnEnableTriggerEvent, (Component), (OnEnableEvent), (), ())
};

// Undoing what an OnEnableTriggerEvent did takes one of these beside it, with calls of its own.
class OnDisableTriggerEvent : public Engine::Component {
public:
    void OnDisabled() override { OnDisableEvent.Raise(); }
    Engine::Event<> OnDisableEvent;

private:
    BOOST_DESCRIBE_CLASS(OnDisableTriggerEvent, (Component), (OnDisableEvent), (), ())
};

class OnDestroyTriggerEvent : public Engine::Component {
public:
    // The calls run while this component is ending, so they must not count on it afterwards.
    void OnDestroyed() override { OnDestroyEvent.Raise(); }
    Engine::Event<> OnDestroyEvent;

private:
    BOOST_DESCRIBE_CLASS(OnDestroyTriggerEvent, (Component), (OnDestroyEvent), (), ())
};

}  // namespace Orvane::Utils::Events
