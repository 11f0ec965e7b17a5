#pragma once

#include "engine/scene/Component.h"

namespace Orvane::Race {

/// Freezes a race, so that testers can look at it without the card of the pause.
class RaceToggler : public Engine::Component {
public:
    void ToggleRace(bool isRunning);

    /// Adds its switch to their menu.
    void OnCreated() override;
    void OnDestroyed() override { ToggleRace(true); }

private:
    bool _isFrozen = false;

    BOOST_DESCRIBE_CLASS(RaceToggler, (Component), (ToggleRace), (), ())
};

}  // namespace Orvane::Race
