#pragma once

#include "engine/scene/Component.h"

namespace Engine {

/// Makes its element the one that the Escape key taps, whenever a finger could. Of several the one
/// that came last counts.
class WayOut final : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    BOOST_DESCRIBE_CLASS(WayOut, (Component), (), (), ())
};

}  // namespace Engine
