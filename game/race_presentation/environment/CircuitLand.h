#pragma once

#include "engine/scene/Component.h"
#include "game/race_presentation/environment/CircuitLooksAsset.h"

namespace Orvane::Race {

/// Gives the land below its object the colours of the party's circuit.
class CircuitLand final : public Engine::Component {
public:
    bool BringsSky = false;  // before a race; later the circuit's own is there

    void OnStarted() override;

private:
    Engine::Share<CircuitLooksAsset> _looks;

    BOOST_DESCRIBE_CLASS(CircuitLand, (Component), (BringsSky), (), (_looks))
};

}  // namespace Orvane::Race
