#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane::Utils::Events {

/// Makes the calls of a scene file each time that scenes have been set up, once the tutorial is
/// completed.
class OnSetupCompleteOnlineTrigger : public Engine::Component {
public:
    void OnCreated() override;
    Engine::Event<> OnSetupComplete;

private:
    BOOST_DESCRIBE_CLASS(OnSetupCompleteOnlineTrigger, (Component), (OnSetupComplete), (), ())
};

}  // namespace Orvane::Utils::Events
