#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

// Components that make the calls of a scene file each time that scenes have been loaded.

namespace Orvane::Utils::Events {

class OnSceneLoadedTriggerEvent : public Engine::Component {
public:
    void OnCreated() override;
    Engine::Event<> OnSceneLoaded;

private:
    BOOST_DESCRIBE_CLASS(OnSceneLoadedTriggerEvent, (Component), (OnSceneLoaded), (), ())
};

class OnSetupCompleteTriggerEvent : public Engine::Component {
public:
    void OnCreated() override;
    Engine::Event<> OnSetupComplete;

private:
    BOOST_DESCRIBE_CLASS(OnSetupCompleteTriggerEvent, (Component), (OnSetupComplete), (), ())
};

}  // namespace Orvane::Utils::Events
