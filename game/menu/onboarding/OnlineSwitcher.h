#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// Ends the tutorial from a scene file.
class OnlineSwitcher final : public Engine::Component {
public:
    void CompleteOnboarding();

private:
    BOOST_DESCRIBE_CLASS(OnlineSwitcher, (Component), (CompleteOnboarding), (), ())
};

}  // namespace Orvane
