#pragma once

#include "engine/animation/CameraDirector.h"
#include "engine/scene/Component.h"

namespace Orvane::Race::UI {

/// On the order of the race: while it is open, the race's camera looks past it, and whom it follows
/// rides in the middle of what the order leaves of the screen.
class ViewBesideOrder final : public Engine::Component {
public:
    static constexpr int Order = Engine::CameraDirector::Order + 1;

    void OnLate() override;

private:
    float _lag = 0.08f;  // s

    float _openness = 0;  // from 0 to 1

    BOOST_DESCRIBE_CLASS(ViewBesideOrder, (Component), (), (), (_lag))
};

}  // namespace Orvane::Race::UI
