#pragma once

#include "engine/scene/Component.h"
#include "game/race/PaceMode.h"

namespace Orvane::Race {

/// What a rider draws behind himself, in the colour of his pace. For now there is nothing to see.
class BikeTrail : public Engine::Component {
public:
    void EnableTrail(bool isEnabled) { _isShown = isEnabled; }
    void AssignColor(PaceMode mode) { _mode = mode; }

private:
    bool _isShown = false;
    PaceMode _mode = PaceMode::Fast;

    BOOST_DESCRIBE_CLASS(BikeTrail, (Component), (), (), ())
};

}  // namespace Orvane::Race
