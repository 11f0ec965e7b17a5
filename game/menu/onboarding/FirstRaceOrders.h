#pragma once

#include "engine/scene/Component.h"
#include "game/race/model/RacePaceVehicle.h"

namespace Orvane {

/// What the engineer has the player order in the tutorial's race. Rider A's buttons are framed, so
/// only he does it.
class FirstRaceOrders final : public Engine::Component {
public:
    void Push() const;
    /// Whoever has pushed so far couldn't attack any more.
    void Rest() const;
    void Attack() const;

private:
    static Race::RacePaceVehicle* RiderA();

    BOOST_DESCRIBE_CLASS(FirstRaceOrders, (Component), (Push, Rest, Attack), (), ())
};

}  // namespace Orvane
