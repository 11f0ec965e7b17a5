#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// The game's first scene leads on to the boot scene at once: the splash is shown there, while the
/// start is already being prepared.
class IntroVideo : public Engine::Component {
public:
    void OnStarted() override;

private:
    BOOST_DESCRIBE_CLASS(IntroVideo, (Component), (), (), ())
};

}  // namespace Orvane
