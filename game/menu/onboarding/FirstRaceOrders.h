#pragma once

#include "engine/scene/Component.h"

namespace Orvane {

/// What the engineer has the player order in the tutorial's race, for both of his riders.
class FirstRaceOrders final : public Engine::Component {
public:
    void Push();
    /// Whoever has pushed so far couldn't attack any more.
    void Rest();
    void Attack();

private:
    BOOST_DESCRIBE_CLASS(FirstRaceOrders, (Component), (Push, Rest, Attack), (), ())
};

}  // namespace Orvane
