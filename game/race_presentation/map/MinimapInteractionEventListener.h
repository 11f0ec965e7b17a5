#pragma once

#include "engine/assets/Event.h"
#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Makes the calls of a scene file when the view from above opens and when it closes.
class MinimapInteractionEventListener : public Engine::Component {
public:
    void OnCreated() override;

private:
    Engine::Event<> _onMinimapOpen;
    Engine::Event<> _onMinimapClose;

    BOOST_DESCRIBE_CLASS(MinimapInteractionEventListener, (Component), (), (),
                         (_onMinimapOpen, _onMinimapClose))
};

}  // namespace Orvane::Race
