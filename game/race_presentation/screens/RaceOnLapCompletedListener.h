#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Makes the calls of a scene file whenever the player's first rider has completed a lap.
class RaceOnLapCompletedListener final : public Engine::Component {
public:
    /// Once his bike is there.
    void Setup();

    Engine::Event<> OnLapCompleted;

private:
    BOOST_DESCRIBE_CLASS(RaceOnLapCompletedListener, (Component), (Setup, OnLapCompleted), (), ())
};

}  // namespace Orvane::Race
