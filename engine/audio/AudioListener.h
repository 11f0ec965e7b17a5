#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The game is heard from its object, normally the main camera. Of several, the one that was
/// enabled last counts.
class AudioListener : public Component {
public:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Place();

    Subscription _placing;

    BOOST_DESCRIBE_CLASS(AudioListener, (Component), (), (), ())
};

}  // namespace Engine
