#pragma once

#include "engine/scene/Component.h"
#include "game/race_presentation/map/MinimapInteractEvent.h"

namespace Orvane::Race {

/// Lets a button open or close the view from above.
class MinimapInteractionEventRaiser : public Engine::Component {
public:
    void Raise();

private:
    MinimapInteractionType _minimapEmitter = MinimapInteractionType::OPEN;

    BOOST_DESCRIBE_CLASS(MinimapInteractionEventRaiser, (Component), (Raise), (), (_minimapEmitter))
};

}  // namespace Orvane::Race
