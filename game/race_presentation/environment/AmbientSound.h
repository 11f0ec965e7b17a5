#pragma once

#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Beside a source that plays all through the race: holds it while the game's time stands still.
class AmbientSound : public Engine::Component {
public:
    void OnFrame() override;

private:
    bool _isPaused = false;

    BOOST_DESCRIBE_CLASS(AmbientSound, (Component), (), (), ())
};

}  // namespace Orvane::Race
