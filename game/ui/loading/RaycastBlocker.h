#pragma once

#include <vector>

#include "engine/ui/CanvasGroup.h"
#include "game/core/events/LoadingSpinnerEvent.h"

namespace Orvane {

/// Holds back the player's taps while something is under way that they would disturb, until whoever
/// has asked for it is done.
class RaycastBlocker : public Engine::Component {
public:
    void OnCreated() override;
    bool CanListenEvent = true;

private:
    void ToggleBlocker(const LoadingSpinnerEvent& event);

    std::vector<std::string> _blocking;  // who asks

    BOOST_DESCRIBE_CLASS(RaycastBlocker, (Component), (CanListenEvent), (), ())
};

}  // namespace Orvane
