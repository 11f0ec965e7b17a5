#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace Orvane {

/// Hides what only makes sense online until the menu opens after the tutorial.
class OnlineChecker final : public Engine::Component {
public:
    void OnCreated() override;

private:
    std::vector<Engine::Ref<Engine::Object>> _objectsToToggle;

    BOOST_DESCRIBE_CLASS(OnlineChecker, (Component), (), (), (_objectsToToggle))
};

}  // namespace Orvane
