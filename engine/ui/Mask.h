#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Shows what lies below its object only inside its rectangle, and lets touches in only there.
class Mask final : public Component {
public:
    /// Whether the graphics of its own object are drawn.
    bool ShowsOwnGraphic = true;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(Mask, (Component), (ShowsOwnGraphic), (), ())
};

}  // namespace Engine
