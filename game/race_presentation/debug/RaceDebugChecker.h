#pragma once

#include <string>
#include <vector>

#include "engine/scene/Object.h"

namespace Orvane::Race {

/// Shows objects only on a device on which testers have asked for them.
class RaceDebugChecker : public Engine::Component {
public:
    void ShowIfDebug();
    /// Adds the question to their menu.
    void OnCreated() override;

private:
    std::vector<Engine::Ref<Engine::Object>> _debugObjects;
    std::string _key;  // 1 in the device's preferences: they are shown
    std::string _label;

    BOOST_DESCRIBE_CLASS(RaceDebugChecker, (Component), (ShowIfDebug), (),
                         (_debugObjects, _key, _label))
};

}  // namespace Orvane::Race
