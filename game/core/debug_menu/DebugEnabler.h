#pragma once

#include <vector>

#include "engine/scene/Object.h"
#include "game/core/debug_menu/DebugSystem.h"

namespace Orvane {

/// Shows what belongs to a testers' feature, and unlocks the control on its own object, only while
/// that feature is on.
class DebugEnabler : public Engine::Component {
public:
    void OnCreated() override;

private:
    void OnDebugSystemEnabled(const OnDebugSystemToggle& event);
    void Apply();

    DebugSystem _system = DebugSystem::FRIENDS;
    std::vector<Engine::Ref<Engine::Object>> _objectsToEnable;

    BOOST_DESCRIBE_CLASS(DebugEnabler, (Component), (), (), (_system, _objectsToEnable))
};

}  // namespace Orvane
